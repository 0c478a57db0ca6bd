/** Pixels that a finger may tremble in a tap. */
const TREMBLE = 6;

/**
 * Lets what is pressed follow the pointer. `drop` is told onto which element matching `targets` it
 * was dropped; that element carries `data-target` while the pointer is over it.
 */
export const dragged =
  (targets: string, drop: (target: HTMLElement) => void) =>
  ({ currentTarget, pointerId, clientX, clientY, button }: PointerEvent): void => {
    // Another one opens the browser's menu, which would keep for itself that it comes up.
    if (button !== 0) return;
    const held = currentTarget as HTMLElement;
    const listening = new AbortController();
    const { signal } = listening;
    let target: HTMLElement | undefined;
    const aimAt = (next?: HTMLElement) => {
      target?.removeAttribute('data-target');
      next?.setAttribute('data-target', '');
      target = next;
    };
    const end = () => {
      aimAt();
      held.removeAttribute('data-held');
      held.style.removeProperty('translate');
      listening.abort();
    };
    held.setPointerCapture(pointerId);
    held.addEventListener(
      'pointermove',
      ({ clientX: x, clientY: y }) => {
        const moved = Math.hypot(x - clientX, y - clientY) > TREMBLE;
        if (!moved && !held.hasAttribute('data-held')) return;
        held.setAttribute('data-held', '');
        held.style.translate = `${x - clientX}px ${y - clientY}px`;
        const below = document.elementsFromPoint(x, y);
        aimAt(below.find((element): element is HTMLElement => element.matches(targets)));
      },
      { signal },
    );
    held.addEventListener('pointercancel', end, { signal });
    held.addEventListener(
      'pointerup',
      () => {
        const goal = target;
        end();
        if (goal) drop(goal);
      },
      { signal },
    );
  };
