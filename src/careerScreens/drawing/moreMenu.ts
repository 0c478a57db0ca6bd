import { holdPresses } from '#look';
import { heldBack } from './fitRows.ts';

/** Pixels between the menu and its button, and between the menu and the window's edge. */
const GAP = 6;
const EDGE = 8;

const layerOf = (host: HTMLElement) => host.querySelector(':scope > .car-menu-layer');

/** Offers what the row of a "more" button has no room for. */
export function openMore(host: HTMLElement, button: HTMLElement): void {
  closeMore(host);
  const controls = heldBack(button.parentElement!);
  if (controls.length === 0) return;
  const layer = document.createElement('div');
  layer.className = 'car-menu-layer';
  const menu = document.createElement('div');
  menu.className = 'list car-menu';
  menu.role = 'menu';
  for (const control of controls) {
    // It carries the same marks, and so it does the same.
    const copy = control.cloneNode(true) as HTMLElement;
    copy.hidden = false;
    copy.className = 'row';
    copy.role = 'menuitem';
    menu.append(copy);
  }
  layer.append(menu);
  host.append(layer);
  place(menu, button.getBoundingClientRect());
  button.ariaExpanded = 'true';
  holdPresses();
  menu.querySelector<HTMLElement>(':enabled')?.focus({ preventScroll: true });
}

/** On the side of the button that has more room. */
function place(menu: HTMLElement, { top, right, bottom }: DOMRect): void {
  const { style, offsetWidth: width } = menu;
  const below = innerHeight - bottom;
  style.left = `${Math.max(EDGE, Math.min(right - width, innerWidth - width - EDGE))}px`;
  if (below >= top) style.top = `${bottom + GAP}px`;
  else style.bottom = `${innerHeight - top + GAP}px`;
  style.maxHeight = `${Math.max(below, top) - GAP - EDGE}px`;
}

/** Answers whether there was one to close. */
export function closeMore(host: HTMLElement): boolean {
  const layer = layerOf(host);
  if (!layer) return false;
  const focused = layer.contains(document.activeElement);
  layer.remove();
  holdPresses();
  const opener = host.querySelector<HTMLElement>('[data-more][aria-expanded="true"]');
  if (opener) opener.ariaExpanded = 'false';
  if (focused) opener?.focus({ preventScroll: true });
  return true;
}
