/**
 * Keeps the window in the game, and has its own Back mean ours. Browsers pass over entries that
 * nobody's tap led to: so it is a tap that adds the one which Back leaves, and we return to that.
 */
export function holdWindow(back: () => void): void {
  const visit = performance.timeOrigin;
  const isHeld = () => history.state?.visit === visit;
  let hasEntry = false;
  let goesBack = false;
  const hold = () => {
    if (isHeld()) return;
    try {
      history.pushState({ visit }, '');
      hasEntry = true;
    } catch {
      // Back then leaves the game.
    }
  };
  addEventListener('click', hold, { capture: true });
  addEventListener('popstate', () => {
    // Another page may lie ahead instead, as after a reload.
    if (!hasEntry) return;
    if (!isHeld()) {
      goesBack = true;
      history.forward();
    } else if (goesBack) {
      // Only now: while the step keeps the page busy, a second Back would leave the game.
      goesBack = false;
      back();
    }
  });
}
