import { html, type TemplateResult } from 'lit-html';

interface Question {
  title: string;
  text: string;
  /** Names what happens on a yes. */
  ok: string;
}

const box = ({ title, text }: Omit<Question, 'ok'>, buttons: TemplateResult) => html`
  <div class="scrim"></div>
  <section
    class="dialog"
    role="alertdialog"
    aria-modal="true"
    aria-labelledby="box-title"
    aria-describedby="box-text"
  >
    <header><h1 id="box-title">${title}</h1></header>
    <div class="body"><p class="quiet" id="box-text">${text}</p></div>
    <footer>${buttons}</footer>
  </section>
`;

export const confirmBox = (
  { ok, ...texts }: Question,
  confirm: () => void,
  cancel: () => void,
): TemplateResult =>
  box(
    texts,
    html`
      <button class="button" data-focus @click=${cancel}>Cancelar</button>
      <button class="button primary" @click=${confirm}>${ok}</button>
    `,
  );

/** Tells something that can only be taken note of. */
export const noticeBox = (title: string, text: string, leave: () => void): TemplateResult =>
  box(
    { title, text },
    html`<button class="button primary" data-focus @click=${leave}>Voltar</button>`,
  );

/** What a screen says about a failure. */
export const messageOf = (error: unknown): string =>
  (error instanceof Error && error.message) || 'Tente de novo.';
