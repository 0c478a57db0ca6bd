import './box.css';
import { html, nothing, type TemplateResult } from 'lit-html';

interface Box {
  /** Stands over the title, and `aside` at the far end of that line. */
  kicker?: string;
  aside?: string;
  title: string;
  /** Whom or what it is about. */
  picture?: TemplateResult;
  body?: TemplateResult;
  buttons: TemplateResult;
  role?: 'dialog' | 'alertdialog';
}

/** Something to answer before anything else; a tap beside it closes it. */
export const dialogBox = ({
  kicker,
  aside,
  title,
  picture,
  body,
  buttons,
  role = 'dialog',
}: Box): TemplateResult => html`
  <div class="scrim" data-dialog-close></div>
  <section class="dialog" role=${role} aria-modal="true" aria-label=${title}>
    <div class="body stack">
      ${
        kicker
          ? html`<p class="line kicker">${kicker} <span class="to-end">${aside ?? nothing}</span></p>`
          : nothing
      }
      <div class="line subject">${picture ?? nothing}<h1>${title}</h1></div>
      ${body ?? nothing}
    </div>
    <footer>${buttons}</footer>
  </section>
`;

export const closeButton = (label: string): TemplateResult =>
  html`<button class="button" data-focus data-dialog-close>${label}</button>`;
