import { html, nothing, render, type TemplateResult } from 'lit-html';
import { holdPresses } from '#look';
import { keepFocus } from './arrowKeys.ts';

export type ScreenName =
  | 'splash'
  | 'menu'
  | 'saves'
  | 'settings'
  | 'pause'
  | 'sim'
  | 'confirm'
  | 'error'
  | 'hub'
  | 'batch'
  | 'result'
  | 'edition';

/** Milliseconds that a notice stays. */
const NOTICE = 5000;

/** The layer over the arena that holds one of the shell's screens, or none. */
export class Frame {
  readonly #host: HTMLElement;
  readonly #notices = document.createElement('div');
  /** The page arrives with the loading screen. */
  #screen: ScreenName | null = 'splash';
  #back: (() => void) | undefined;
  #noticeEnd: ReturnType<typeof setTimeout> | undefined;

  constructor(host: HTMLElement) {
    this.#host = host;
    host.role = 'region';
    host.tabIndex = -1;
    this.#notices.className = 'notices';
    this.#notices.role = 'status';
    host.after(this.#notices);
  }

  get screen(): ScreenName | null {
    return this.#screen;
  }

  /** Puts a screen on view; one that already is stays as it is but for what has changed. */
  show(name: ScreenName, content: TemplateResult, back?: () => void): void {
    const set = () => this.#set(name, content, back);
    if (name === this.#screen) {
      keepFocus(this.#host, set);
      return;
    }
    set();
    holdPresses();
    // With "autofocus" the browser would choose as well, and say in the console that it came too late.
    const focus = this.#host.querySelector<HTMLElement>('[data-focus]');
    (focus ?? this.#host.querySelector<HTMLElement>('button, a'))?.focus({ preventScroll: true });
  }

  hide(): void {
    const hadFocus = this.#host.contains(document.activeElement);
    this.#set(null, nothing);
    holdPresses();
    if (hadFocus) document.getElementById('arena-mount')?.focus();
  }

  /** What Back does on the screen on view. */
  back(): void {
    this.#back?.();
  }

  /** Says something over whatever is on view. */
  notify(title: string, text: string): void {
    clearTimeout(this.#noticeEnd);
    this.#noticeEnd = setTimeout(() => render(nothing, this.#notices), NOTICE);
    render(
      html`<div class="toast"><strong>${title}</strong><p class="quiet">${text}</p></div>`,
      this.#notices,
    );
  }

  #set(name: ScreenName | null, content: unknown, back?: () => void): void {
    // Nothing works any more: only a fresh start leads on.
    if (this.#screen === 'error') return;
    if (name !== this.#screen) render(nothing, this.#host);
    render(content, this.#host);
    // What screen readers say when the focus comes here.
    const title = this.#host.querySelector('h1')?.textContent ?? '';
    this.#host.ariaLabel = title.replace(/\s+/g, ' ').trim();
    this.#screen = name;
    this.#back = back;
    this.#host.hidden = name === null;
    this.#host.dataset.screen = name ?? '';
    // The arena behind rests meanwhile.
    document.body.classList.toggle('shell-open', name !== null);
  }
}
