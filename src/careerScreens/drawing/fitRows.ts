/** Pixels by which a row's content may be wider than the row. */
const TOLERANCE = 1;

const overflows = (row: HTMLElement): boolean => row.scrollWidth > row.clientWidth + TOLERANCE;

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

/** Has every row marked for it keep what fits, and offer the rest in a menu at its end. */
export function fitRows(host: HTMLElement): void {
  for (const row of host.querySelectorAll<HTMLElement>('[data-fit]')) {
    row.querySelector(':scope > [data-more]')?.remove();
    const items = [...row.querySelectorAll<HTMLElement>(':scope > :not([data-keep], .sp)')];
    for (const item of items) item.hidden = false;
    if (!overflows(row)) continue;
    const more = moreButton();
    row.append(more);
    while (items.length > 0 && overflows(row)) items.pop()!.hidden = true;
    if (heldBack(row).length === 0) more.remove();
  }
}
