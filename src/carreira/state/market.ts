import type { Position } from '#clubs';
import type { CareerDate } from './document.ts';

export interface MarketState {
  /** By season. */
  windows: Record<string, { pre: MarketWindow; mid: MarketWindow | null }>;
  /** Observations that the user ordered, by athlete, as are the next maps. */
  scout: Record<string, { from: CareerDate; ready: CareerDate }>;
  /** Athletes whom the user has seen play. */
  seen: Record<string, CareerDate>;
  /** Every negotiation of the career, the newest first. */
  negs: MarketNegotiation[];
  /** Offers that the user turned down, by "club|athlete". */
  refused: Record<string, CareerDate>;
  /** Whom computer clubs have turned to in the last days. */
  approaches: { club: string; nome: string; date: CareerDate }[];
  /** By club: the rumoured athlete whom it goes for first when a window opens. */
  interest: Record<string, string>;
  /** By window id. */
  closed: Record<string, true>;
  opened?: Record<string, true>;
  /** Athletes who changed clubs, and in which window. */
  moved: Record<string, string>;
  /** Counts the negotiations. */
  seq: number;
  /** On a window's last day, 8 to 23. */
  hour: number | null;
  /** Day on which a computer club last wanted one of the user's athletes. */
  today: CareerDate | null;
  /** Who has a share in an athlete's next sale. */
  sellOn: Record<string, { club: string; pct: number }>;
  /** The user's athletes on the transfer list. */
  listed: Record<string, CareerDate>;
  promises: Record<string, RolePromise>;
  /** Instalments still to be paid. */
  pay: { from: string; to: string; value: number; due: CareerDate; nome: string }[];
  /** `club` owes `payTo` so much when the athlete has reached ten more than `base`. */
  bonus: {
    nome: string;
    club: string;
    payTo: string;
    kind: 'jogos' | 'gols';
    value: number;
    base: number;
  }[];
}

/** Its first and last day belong to it. */
export interface MarketWindow {
  id: string;
  kind: 'pre' | 'mid';
  label: string;
  open: CareerDate;
  close: CareerDate;
}

export type PromisedRole = 'titular' | 'rotacao' | 'reserva';
export interface RolePromise {
  role: PromisedRole;
  club: string;
  since: CareerDate;
  /** Games that he could have played, and those that he played. */
  games: number;
  played: number;
  /** Given to calm him, and not when he signed. */
  talk?: true;
}

export type MarketNegotiation = Purchase | Bid;

interface Negotiation {
  id: string;
  nome: string;
  pos: Position;
  to: string;
  /** With whom: first with the club, then with the athlete. */
  stage: 'club' | 'player';
  /** Whose turn it is: the user's, the others'; or how it ended. */
  status: 'answer' | 'wait' | 'done' | 'dead';
  fee: number;
  ask: number;
  /** One of the buyer's athletes, given in exchange. */
  swap: string | null;
  /** Answers of the club or, to a bid, of the user; and refusals of the athlete. */
  round: number;
  pround: number;
  created: CareerDate;
  /** The oldest first. `who`: "voce", "atleta", "diretoria" or a club. */
  hist: { date: CareerDate; who: string; text: string }[];
  /** When the others answer; the hour counts on a window's last day. */
  due: CareerDate | null;
  dueHour: number | null;
  /** The user's last day for an answer. */
  expires: CareerDate | null;
  /** How things stand, in one line. */
  last: string;
}

/** The user wants somebody. */
export interface Purchase extends Negotiation {
  dir: 'buy';
  /** None for a free agent. */
  from: string | null;
  parcelas: number;
  /** Share in the next sale, in per cent. */
  sellOn: number;
  bonusJogos: number;
  bonusGols: number;
  salary: number;
  seasons: number;
  luvas: number;
  role: PromisedRole | null;
  /** What his last fee proposal is worth to the club. */
  value?: number;
}

/** A computer club wants one of the user's athletes. */
export interface Bid extends Negotiation {
  dir: 'sell';
  from: string;
  /** The fee that the user asked for. */
  counter?: number;
}
