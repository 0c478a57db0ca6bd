import type { Position } from '#clubs';
import { RULES as ATHLETES } from '../athletes/index.ts';
import type { PromisedRole } from '../state/index.ts';

const { cap, clause, places } = ATHLETES.contract;

/** What a promised role is called. */
export const ROLE: Readonly<Record<PromisedRole, string>> = {
  titular: 'Titular',
  rotacao: 'Rotação',
  reserva: 'Reserva',
};

/** Where an athlete can expect to stand in a club. */
export type ExpectedRole =
  'Titular provável' | 'Disputa titularidade' | 'Rotação' | 'Reserva provável';

export const RULES = {
  /** Month and day. */
  pre: { open: '01-30', close: '02-10' },
  /** Length of the window after the League. */
  midDays: 7,
  /** First and last hour of a window's last day. */
  lastHours: [8, 23],
  /** Days, or on a last day hours, that the others take for an answer. */
  reply: [1, 3],
  /** Days that the user has for his. */
  answerDays: 4,
  /** Proposals to a club, or to a bidder, before it gives up. */
  clubRounds: 3,
  /** Of a club's wildcards together, and of one athlete. */
  cap,
  maxSalary: cap,
  /** Places of a club. */
  wildcards: places,
  /** Release clause in salaries of a season. */
  clause,
  /** Price of an athlete without a clause, and of releasing one, in salaries. */
  askMult: 3,
  releaseMult: 12,
  /** Days that an observation takes, how many run at once; half width and shift of the fog. */
  scout: { days: 2, slots: 3, spread: 1.5, offset: 1 },
  /** Weight of each rival, and of each better one; from `limit` on an athlete won't compete. */
  dest: { same: 0.08, better: 0.12, limit: 0.55, rival: 1.5 },
  cpu: {
    /** Points that an athlete must be better than those whom he replaces. */
    upgrade: 1.2,
    /** A club chooses among so many, who are so close to the best. */
    top: 4,
    within: 1.5,
    /** Days without a bid after the user's refusal, and after an approach. */
    refusedDays: 6,
    recentDays: 3,
    /** Approaches to one athlete in so many days. */
    approachDays: 12,
    approachMax: 2,
    /** Open bids to the user. */
    toUserOpen: 6,
    /** Chance that a club with a free place offers an athlete all the same. */
    swapChance: 0.45,
    /** Share of the price that is paid beside an exchange. */
    swapMoney: 0.4,
    /** The most that a bidder pays, in asking prices. */
    counterMax: 1.35,
    /** Chance that a free agent accepts. */
    freeAccept: 0.74,
    /** Points that an athlete may be better than the one he is exchanged for. */
    swapGap: 2.2,
  },
  /** How many of a position make up its strength. */
  need: { GOL: 1, ZAG: 2, MEI: 2, ATA: 2 } satisfies Record<Position, number>,
  extras: {
    /** What a fee is worth by its instalments, and the days between them. */
    parcelas: { 1: 1, 2: 0.97, 3: 0.94 } as Readonly<Record<number, number>>,
    every: 7,
    /** Shares in the next sale, in per cent, and what a club counts them for. */
    sellOn: [0, 10, 20] as readonly number[],
    sellOnValue: 0.5,
    /** Games or goals for a bonus, and the chances that a club sees in them. */
    need: 10,
    pJogos: {
      'Titular provável': 0.8,
      'Disputa titularidade': 0.6,
      Rotação: 0.4,
      'Reserva provável': 0.2,
    } satisfies Record<ExpectedRole, number>,
    pGols: { GOL: 0.02, ZAG: 0.15, MEI: 0.4, ATA: 0.65 } satisfies Record<Position, number>,
  },
  contract: {
    /** What an athlete counts a signing bonus for. */
    luvas: 0.8,
    /** The most of a salary that one stands for: else the rich would pay none, and know no cap. */
    luvasShare: 0.25,
    /** What a promised role does to the salary that he wants. */
    role: { titular: -0.08, rotacao: 0, reserva: 0.08 } satisfies Record<PromisedRole, number>,
    /** Games after which he judges the promise, and the share that he must have played. */
    games: 6,
    rate: { titular: 0.7, rotacao: 0.4, reserva: 0 } satisfies Record<PromisedRole, number>,
  },
  /** Of the transfer list: the athlete's morale, points less that he must have, and the price. */
  listed: { morale: -3, slack: 1, price: 0.85 },
} as const;
