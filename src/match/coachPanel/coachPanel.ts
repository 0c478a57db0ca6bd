import { html, nothing, render, type TemplateResult } from 'lit-html';
import type { LiveMatchStats } from '#engine';
import { holdPresses } from '#look';
import type { SessionView } from '../session/matchSession.ts';
import { cardSheet } from './cardSheet.ts';
import './coachPanel.css';
import { forgetLost } from './forget.ts';
import {
  type Choices,
  type CoachServices,
  newChoices,
  type Order,
  type Panel,
  type TabName,
} from './panel.ts';
import { presidentSheet } from './presidentSheet.ts';
import { rotationBanner } from './rotationBanner.ts';
import { calledOff } from './substitution.ts';
import { closeButton, tabs } from './tabs.ts';
import { failureOf, timeText } from './texts.ts';

declare module '#common' {
  interface Modules {
    CoachPanel: CoachPanel;
  }
}

/** Milliseconds between two looks at the match, and at its numbers. */
const RHYTHM = 220;
const STATS_RHYTHM = 330;
/** Milliseconds that a message stays. */
const MESSAGE = 2600;

/** The panel with its tabs, or one of the sheets, by their ids. */
type Part = 'coach-panel' | 'card-sheet' | 'pres-sheet';

/** The person's bench while a match runs: all he decides about his club. */
export class CoachPanel implements Panel {
  readonly choices = newChoices();
  services!: CoachServices;
  view!: SessionView;
  waiting: Order[] = [];
  readonly #host = document.createElement('div');
  #open: Part | null = null;
  /** No ceremony holds the match, and it is not over. */
  #playing = false;
  /** The substitution that was on its way when it last went on. */
  #sub: SessionView['coach'][0]['sub'] = null;
  #paintedAt = 0;
  #message = '';
  #messageEnd: ReturnType<typeof setTimeout> | undefined;
  #stats: LiveMatchStats | null = null;
  #statsAt = Number.NEGATIVE_INFINITY;

  attach(services: CoachServices): void {
    this.services = services;
    document.body.append(this.#host);
    // Before the page's other handlers: what lies on top takes the key.
    addEventListener('keydown', this.#escape, { capture: true });
    this.#host.addEventListener('keydown', this.#goRound);
  }

  /** Follows the match. */
  update(view: SessionView, playing: boolean): void {
    this.view = view;
    this.#playing = playing;
    if (!playing) {
      this.close();
      return;
    }
    const news = calledOff(this.#sub, view);
    if (news) this.#say(news);
    this.#sub = view.coach[0].sub;
    if (this.waiting.length > 0 && !this.services.isPaused()) {
      const orders = this.waiting;
      this.waiting = [];
      orders.forEach(this.send);
    }
    if (performance.now() - this.#paintedAt >= RHYTHM) this.#paint();
  }

  /** The match is gone, or goes on without its coach. */
  leave(): void {
    this.waiting = [];
    this.#sub = null;
    this.#playing = false;
    this.#message = '';
    this.close();
  }

  isOpen(): boolean {
    return this.#open !== null;
  }

  /** Closes it when it is open. */
  openPanel(): void {
    if (this.#open === 'coach-panel') this.close();
    else this.#show('coach-panel');
  }

  openCard(): void {
    this.#show('card-sheet');
  }

  openPresident(): void {
    this.#show('pres-sheet');
  }

  readonly close = (): void => {
    if (this.#open) holdPresses();
    this.#open = null;
    this.choices.athlete = null;
    this.#paint();
  };

  setTab(tab: TabName): void {
    this.choose({ tab, athlete: null });
  }

  readonly choose = (patch: Partial<Choices>): void => {
    const { athlete } = this.choices;
    Object.assign(this.choices, patch);
    this.#paint();
    // His sheet has taken the tab's place, or made way for it.
    if (this.choices.athlete !== athlete) holdPresses();
  };

  readonly send = (order: Order): boolean => {
    const { kind, payload, done } = order;
    const answer = this.services.command(kind, payload);
    this.view = this.services.view() ?? this.view;
    // What it begins may be called off before the panel follows the match again.
    this.#sub ??= this.view.coach[0].sub;
    const failure = failureOf(answer, this.view);
    if (!failure) {
      const { mentalityReadyIn } = this.view.coach[0];
      const pending = 'mentality' in answer && answer.mentality === 'pending';
      this.#say(pending ? `${done} · mentalidade em ${timeText(mentalityReadyIn)}` : done);
      if (kind === 'playCard' || kind === 'presidentPenalty') this.close();
    } else if (answer.reason === 'paused') {
      this.#wait(order);
    } else if (answer.reason !== 'unchanged') {
      this.#say(failure);
    }
    this.#paint();
    return answer.accepted;
  };

  readonly stats = (): LiveMatchStats | null => {
    const now = performance.now();
    if (now - this.#statsAt >= STATS_RHYTHM) {
      this.#stats = this.services.stats();
      this.#statsAt = now;
    }
    return this.#stats;
  };

  /** Keeps an order until the match goes on; a setting replaces the same one's last value. */
  #wait(order: Order): void {
    const adds = order.kind === 'substitute' || order.kind === 'tacticsPatch';
    this.waiting = this.waiting.filter(({ kind }) => adds || kind !== order.kind);
    this.waiting.push(order);
    this.#say('Aplicada ao retomar');
  }

  #say(text: string): void {
    this.#message = text;
    clearTimeout(this.#messageEnd);
    this.#messageEnd = setTimeout(() => {
      this.#message = '';
      this.#paint();
    }, MESSAGE);
  }

  #show(part: Part): void {
    if (!this.#playing) {
      this.#say('Agora não');
      this.#paint();
      return;
    }
    this.#open = part;
    this.#paint();
    holdPresses();
    this.#focus();
    this.services.onOpen();
  }

  /** Hands the keys to what is open, or else to what lies behind: the match, or its pause. */
  #focus(): void {
    const part = this.#host.querySelector('.coach');
    const behind = document.body.classList.contains('shell-open') ? 'shell' : 'arena-mount';
    const next =
      part?.querySelector<HTMLElement>('[data-focus]') ??
      part?.querySelector<HTMLElement>('button:enabled:not([data-close], [tabindex="-1"])') ??
      part?.querySelector<HTMLElement>('[data-close]') ??
      document.getElementById(behind);
    next?.focus({ preventScroll: true });
  }

  readonly #escape = (event: KeyboardEvent): void => {
    if (event.key !== 'Escape' || !this.#open || document.querySelector('dialog:modal')) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    if (this.choices.athlete) this.choose({ athlete: null });
    else this.close();
  };

  /** Past its last control the window would lose the focus, which pauses the match. */
  readonly #goRound = (event: KeyboardEvent): void => {
    if (event.key !== 'Tab' || !this.#open) return;
    const controls = this.#host.querySelectorAll<HTMLElement>(
      ':is(button, select):enabled:not([tabindex="-1"])',
    );
    const ends = [controls[0], controls[controls.length - 1]];
    if (event.shiftKey) ends.reverse();
    if (event.target !== ends[1]) return;
    event.preventDefault();
    ends[0]!.focus();
  };

  #paint(): void {
    this.#paintedAt = performance.now();
    if (this.#open) forgetLost(this.view, this.choices);
    const hadFocus = this.#host.contains(document.activeElement);
    render(
      html`${this.#part()} ${this.#playing ? rotationBanner(this) : nothing}
        <div role="status">
          ${this.#message ? html`<p class="toast coach-message">${this.#message}</p>` : nothing}
        </div>`,
      this.#host,
    );
    // What had the focus may be gone, or of no use any more.
    const has = document.activeElement;
    if (hadFocus && (!this.#host.contains(has) || has!.matches(':disabled'))) this.#focus();
  }

  #part(): TemplateResult | typeof nothing {
    switch (this.#open) {
      case 'coach-panel':
        return frame('coach-panel', 'Técnico', tabs(this, this.close));
      case 'card-sheet':
        return sheet('card-sheet', 'Carta secreta', cardSheet(this), this.close);
      case 'pres-sheet':
        return sheet('pres-sheet', 'Pênalti do presidente', presidentSheet(this), this.close);
      default:
        return nothing;
    }
  }
}

const frame = (id: Part, title: string, content: TemplateResult) =>
  html`<section id=${id} class="sheet coach" role="dialog" aria-label=${title}>${content}</section>`;

const sheet = (id: Part, title: string, content: TemplateResult, close: () => void) =>
  frame(
    id,
    title,
    html`<header>
        <h1>${title}</h1>
        ${closeButton(close)}
      </header>
      ${content}`,
  );
