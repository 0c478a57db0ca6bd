import { html, type TemplateResult } from 'lit-html';

export const brand = html`<span class="brand">
  <svg viewBox="0 0 24 16" aria-hidden="true"><path d="M2 15 0 3l7 5 5-8 5 8 7-5-2 12z"></path></svg>
  Torvane
</span>`;

/** The maker's line at a screen's foot. */
export const credit = html`<p class="credit">© Pelmora Jogos</p>`;

/** `share` of the work is done, from 0 to 1. */
export const loadingScreen = (share: number, text = 'Preparando a arena'): TemplateResult =>
  html`<section class="screen notice">
    <h1 class="headline">${brand}</h1>
    <div
      class="progress"
      role="progressbar"
      aria-label=${text}
      aria-valuenow=${Math.round(share * 100)}
      style="--share: ${share}"
    ></div>
    <p class="quiet">${text}</p>
    ${credit}
  </section>`;

/** Says what went wrong and offers the one way on. */
export const errorScreen = (
  title: string,
  text: string,
  action: string,
  run: () => void,
): TemplateResult =>
  html`<section class="screen notice" role="alert">
    <h1 class="headline">${title}</h1>
    <p class="quiet">${text}</p>
    <button class="button primary" @click=${run}>${action}</button>
  </section>`;
