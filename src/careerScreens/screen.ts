import type { TemplateResult } from 'lit-html';
import type { CareerState } from '#carreira';
import type { Dialog, ScreenKey, View } from './view.ts';

export type RailKey = 'central' | 'elenco' | 'taticas' | 'jogo' | 'mercado' | 'mais';

/** What a tap on a control does. It never draws: that comes after it, once. */
export type Action = (view: View, value: string, control: HTMLElement) => void;

/** Actions by the mark that their controls carry; its value says to what they are done. */
export type Actions = Readonly<Record<`data-${string}`, Action>>;

/** One screen of the career: a drawing, and what its own controls do. */
export interface Screen {
  /** The entry of the rail that stays lit. */
  rail: RailKey;
  /** Announcements wait until the user has left it. */
  undisturbed?: true;
  /** Where he is led when what it would show is gone. */
  instead?(c: CareerState, view: View): ScreenKey | null;
  /** What it means for the career that he sees this, before it is drawn. */
  seen?(view: View): void;
  /** Draws the stage, and changes nothing. */
  draw(c: CareerState, view: View): TemplateResult;
  /** Once it is drawn: what it measures or has happen by itself. */
  drawn?(view: View, host: HTMLElement): void;
  actions?: Actions;
}

/** What lies over a screen until it is answered. */
export interface DialogView<Kind extends Dialog['kind']> {
  /** Nothing when what it is about is gone. */
  draw(c: CareerState, dialog: Extract<Dialog, { kind: Kind }>): TemplateResult | null;
  actions?: Actions;
}
