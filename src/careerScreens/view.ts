import type { AnnouncementItem, CareerState, Carreira, DraftState, Purchase } from '#carreira';
import type { DraftView } from './screens/draft/turn.ts';

/** The career's screens, as controls and the list of screens call them. */
export type ScreenKey =
  | 'central'
  | 'caixa'
  | 'tabela'
  | 'calendario'
  | 'financas'
  | 'time'
  | 'clube'
  | 'noticias'
  | 'materia'
  | 'tryout'
  | 'elenco'
  | 'perfil'
  | 'treino'
  | 'mercado'
  | 'alvo'
  | 'negociacao'
  | 'protecao'
  | 'draft'
  | 'decimo'
  | 'prejogo'
  | 'partida'
  | 'temporada'
  | 'historia'
  | 'estatisticas';

export interface Toast {
  title: string;
  text?: string;
  kind?: 'good' | 'bad';
}

export type Dialog =
  | { kind: 'anuncio'; item: AnnouncementItem }
  /** Asks before an action that can't be taken back. */
  | { kind: 'confirm'; title: string; text: string; ok: string; act: 'withdraw' }
  | { kind: 'team' }
  /** Number of the pick to buy. */
  | { kind: 'trade'; n: number }
  /** About one athlete: his own training, his release, a talk with him. */
  | { kind: 'ind'; nome: string }
  | { kind: 'release'; nome: string }
  | { kind: 'talk'; nome: string };

/** What the user is about to propose in a negotiation; a bid for his athlete has only its fee. */
export type Terms = Pick<
  Purchase,
  | 'id'
  | 'fee'
  | 'swap'
  | 'parcelas'
  | 'sellOn'
  | 'bonusJogos'
  | 'bonusGols'
  | 'salary'
  | 'seasons'
  | 'luvas'
  | 'role'
>;

/** What the user looks at in a career. It lives as long as that is in use, and never in a save. */
export interface View {
  readonly c: CareerState;
  screen: ScreenKey;
  /** The screens that Back returns to, the newest last. */
  back: ScreenKey[];
  /** Counts the changes of screen: one that is entered anew begins at its top. */
  visit: number;
  sheet: 'mais' | 'filtros' | null;
  dialog: Dialog | null;
  /** The screen that an announcement has led to; the next one waits until he leaves it. */
  asked: ScreenKey | null;
  toast: Toast | null;
  /** The Advance button has been pressed and the days are about to pass. */
  advancing: boolean;
  /** Something is about to happen by itself. */
  waiting: boolean;

  /** The chosen tab of each group of tabs. */
  tab: Record<string, string>;
  /** Round picked in the classification. */
  round: number | null;
  /** Ids of the chosen message, story and negotiation. */
  msg: string | null;
  news: string | null;
  neg: string | null;
  /** Names of the athlete on the profile and of the one wanted from the market. */
  player: string | null;
  alvo: string | null;
  /** What he has changed in the terms of the negotiation on screen, and not yet sent. */
  terms: Terms | null;
  /** Choice in each filter of the market that he has set. */
  filters: Record<string, string>;
  /** Abbreviation of the club on the club sheet. */
  club: string | null;
  /** Place in the training week that is edited, and the last one that was: the keys go on from there. */
  tslot: { wd: number; slot: number } | null;
  tlast: View['tslot'];
  /** Whom the user wants to keep from one draft. */
  prot: { draft: DraftState; names: ReadonlySet<string> } | null;
  dr: DraftView | null;
  /** Name of the thirteenth man whom he looks at. */
  d13: string | null;
  /** How the squad took the talk before a match. */
  preRes: { fixture: string; reacoes: readonly Carreira.Reaction[] } | null;

  /** The season whose end is told on its screen. */
  seasonShow: number | null;
  /** The screen that was drawn last. */
  last: ScreenKey | null;
  /** Back has led here: lists stand where they were left, at these offsets in pixels. */
  returned: boolean;
  scrolls: Record<string, number>;
  /** Which of each screen's controls he used last. */
  used: Partial<Record<ScreenKey, number>>;
  /** The last value shown of each number that counts up. */
  counts: Record<string, number>;
  /** Something has changed that the device doesn't have yet. */
  unsaved: boolean;

  /** Leads back here from somewhere else in the game, and away. */
  open(screen?: ScreenKey): void;
  close(): void;
  /**
   * Has something happen by itself a moment later, in milliseconds, and draws it. One thing at a time;
   * whoever leaves the career calls it off.
   */
  later(wait: number, act: () => void): void;
  callOff(): void;
}

export const newView = (
  c: CareerState,
  ways: Pick<View, 'open' | 'close' | 'later' | 'callOff'>,
): View => ({
  c,
  screen: 'central',
  back: [],
  visit: 0,
  sheet: null,
  dialog: null,
  asked: null,
  toast: null,
  advancing: false,
  waiting: false,
  tab: {},
  round: null,
  msg: null,
  news: null,
  neg: null,
  player: null,
  alvo: null,
  terms: null,
  filters: {},
  club: null,
  tslot: null,
  tlast: null,
  prot: null,
  dr: null,
  d13: null,
  preRes: null,
  seasonShow: null,
  last: null,
  returned: false,
  scrolls: {},
  used: {},
  counts: {},
  unsaved: false,
  ...ways,
});
