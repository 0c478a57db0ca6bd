/** What a row with no room for it holds back, in the order of the row. */
export const heldBack = (row: HTMLElement): HTMLElement[] => [
  ...row.querySelectorAll<HTMLElement>(':scope > :is(button, a)[hidden]'),
];

function moreButton(): HTMLElement {
  const button = document.createElement('button');
  button.className = 'car-more-button';
  button.dataset.more = '';
  button.ariaLabel = 'Mais ações';
  button.ariaHasPopup = 'menu';
  button.ariaExpanded = 'false';
  button.textContent = '⋯';
  return button;
}

/** Pixels by which a row's content may be wider than the row. */
const TOLERANCE = 1;

/** Has every row marked for it keep what fits, and offer the rest in a menu at its end. */
export function fitRows(host: HTMLElement): void {
  for (const row of host.querySelectorAll<HTMLElement>('[data-fit]')) fitRow(row);
}

/** Measures everything at once: each look at a changed page costs as much as drawing it. */
function fitRow(row: HTMLElement): void {
  row.querySelector(':scope > [data-more]')?.remove();
  // What has been chosen from the menu stays from now on.
  for (const item of row.querySelectorAll<HTMLElement>(':scope > [hidden]')) item.hidden = false;
  const items = [...row.querySelectorAll<HTMLElement>(':scope > :not([data-keep], .sp)')];
  // Most rows have room, and their page stays as it was.
  if (row.scrollWidth - row.clientWidth <= TOLERANCE) return;
  const more = moreButton();
  row.append(more);
  const gap = Number.parseFloat(getComputedStyle(row).columnGap) || 0;
  const widths = items.map(({ offsetWidth }) => offsetWidth + gap);
  let over = row.scrollWidth - row.clientWidth - TOLERANCE;
  while (over > 0 && items.length > 0) {
    items.pop()!.hidden = true;
    over -= widths.pop()!;
  }
  if (heldBack(row).length === 0) more.remove();
}
