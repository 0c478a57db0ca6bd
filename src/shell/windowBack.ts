/** Entries that further Backs may use up while a busy page hasn't answered the first. */
const SPARE = 2;

/**
 * Keeps the window in the game, and has its own Back mean ours. Browsers pass over entries that
 * nobody's tap led to: so it is a tap that adds those which Back leaves, and we return to the last.
 */
export function holdWindow(back: () => void): void {
  const isHeld = () => history.state?.spare === 0;
  let goesBack = false;
  const hold = () => {
    if (isHeld()) return;
    try {
      for (let spare = SPARE; spare >= 0; spare--) history.pushState({ spare }, '');
    } catch {
      // Back then leaves the game.
    }
  };
  addEventListener('click', hold, { capture: true });
  addEventListener('popstate', () => {
    if (!isHeld()) {
      goesBack = true;
      history.forward();
    } else if (goesBack) {
      // Only now: the step may keep the page busy, and further Backs need all the spare entries.
      goesBack = false;
      back();
    }
  });
}
