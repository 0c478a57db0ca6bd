import type { Page } from 'playwright-core';

/** Texts that end in "…" for want of room. */
export const cutTexts = (page: Page) =>
  page
    .locator('#arena-stage *')
    .evaluateAll((elements) =>
      elements
        .filter(
          (element) =>
            element.checkVisibility() &&
            element.scrollWidth > element.clientWidth &&
            getComputedStyle(element).textOverflow === 'ellipsis',
        )
        .map(({ textContent }) => textContent),
    );
