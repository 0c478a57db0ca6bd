import type { CareerDate } from './document.ts';

export type Sender =
  'diretoria' | 'imprensa' | 'vestiario' | 'medico' | 'liga' | 'mercado' | 'scout';

export interface InboxMessage {
  /** "m" and its number in the career. */
  id: string;
  date: CareerDate;
  read: boolean;
  from: Sender;
  kind: 'decision' | 'note' | 'neg' | 'scout';
  /** Stops the advance when it arrives. */
  important: boolean;
  title: string;
  body: string;

  /** Of a decision: unanswered, it holds the advance. */
  blocking?: boolean;
  eyebrow?: string;
  /** Its scene, and the values that it was written from. */
  def?: DecisionKind;
  data?: DecisionData;
  options?: { id: string; label: string }[];
  /** `effect` says what came of it. */
  answer?: { id: string; label: string; effect: string } | null;
  /** Its moment passed without an answer. */
  expired?: boolean;

  /** Id of the negotiation that it is about. */
  neg?: string;
  /** The athlete whom it is about; a decision names him in its data. */
  alvo?: string;
}

export type DecisionKind =
  | 'kickoff'
  | 'ivImprensa'
  | 'ivDiretoria'
  | 'pressLoss'
  | 'matchballLoss'
  | 'presidentPressure'
  | 'renewal'
  | 'streak'
  | 'pressWin'
  | 'prePress'
  | 'minutos';
export type DecisionData = Record<string, string | number | boolean | null>;

export interface NewsItem {
  /** "n" and its number in the career. */
  id: string;
  date: CareerDate;
  kind: string;
  title: string;
  /** One line under the title, or empty. */
  lead: string;
  /** Whom it is about. */
  clubs: string[];
  /** Paragraphs. */
  body?: string[];
  ph?: PhotoRef;
  /** The photo's caption. */
  cap?: string;
  sec?: 'bastidores';
  /** Fit to lead the newspaper. */
  big?: boolean;
}

export type PhotoRef =
  /** Taken in the user's match, and kept in the photo store. */
  | { k: 'frame'; id: string }
  /** `abbr` is the club whose folder has the portrait, `club` the athlete's own. */
  | { k: 'face'; abbr: string; club: string | null; nome: string }
  | { k: 'pres'; abbr: string; nome: string }
  | { k: 'coach'; abbr: string; nome: string }
  | { k: 'crest'; abbr: string }
  | { k: 'versus'; a: string; b: string };

export type LedgerKind =
  'patrocinio' | 'salarios' | 'premiacao' | 'venda' | 'compra' | 'rescisao' | 'luvas';
export interface LedgerEntry {
  date: CareerDate;
  season: number;
  club: string;
  kind: LedgerKind;
  /** Signed. */
  value: number;
  note: string;
}

/** A transfer as everybody may know it. */
export interface TransferTerms {
  nome: string;
  /** None for a free agent. */
  from: string | null;
  to: string;
  fee: number;
  salary: number;
  seasons: number;
  /** Whom the buyer gave in exchange. */
  swap: string | null;
}

/**
 * Something that the user is told before everything else. `chega`: his club is the buyer; `auto`: nobody
 * asked for him, a window closed on a free place.
 */
export type Announcement =
  | { kind: 'titulo'; comp: 'league' | 'cup'; season: number }
  /** The season that ended. */
  | { kind: 'temporada'; season: number }
  | ({ kind: 'transfer'; chega: boolean; auto?: boolean } & TransferTerms);
/** `id`: "sh" and its number in the career. */
export type AnnouncementItem = Announcement & { id: string; date: CareerDate };
