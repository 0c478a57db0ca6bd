import { type Bid, type CareerState, Carreira, type Purchase } from '#carreira';
import { cashOf, estimate, gain, ownClub, spare, weakest } from './squad.ts';

const { A, D, M } = Carreira;

/** What somebody does where a career leaves it to him. */
export interface Manager {
  /** Whether he wants an athlete to stay whose contract has run out. */
  keeps: (c: CareerState, nome: string) => boolean;
  /** Whenever the days stop while the market is open. */
  trade?: (c: CareerState) => void;
  /** Before the draft begins. */
  buyPicks?: (c: CareerState) => void;
  /** Drafts whoever would play, not simply the best, and names a thirteenth man. */
  builds?: boolean;
}

/** How he buys and sells. */
interface Style {
  /** Points that somebody has to add to a position. */
  upgrade: number;
  /** Share of the price that he offers first, and the most. */
  offers: readonly [first: number, most: number];
  /** Share of the price for which he sells those who play, if he does. */
  sells?: number;
}

function answerBid(c: CareerState, n: Bid, { sells }: Style) {
  const { p, pos } = M.where(c, n.nome)!;
  const share = gain(c, pos, A.score(c, c.user, p)) < 0 ? 1 : sells;
  const price = share && n.ask * share;
  if (!price || n.round >= M.RULES.clubRounds) Carreira.sell(c, n.id, 'decline');
  else Carreira.sell(c, n.id, n.fee >= price ? 'accept' : 'counter', price);
}

/** Goes up to his most in as many steps as the club allows; the athlete gets what he asks. */
function goOnBuying(c: CareerState, n: Purchase, { offers }: Style) {
  const [first, most] = offers;
  const fee = n.ask * (first + ((most - first) * n.round) / (M.RULES.clubRounds - 1));
  const terms = n.stage === 'club' ? { ...n, fee } : { salary: n.salary };
  if ('error' in M.offer(c, n.nome, terms)) M.withdraw(c, n.id);
}

/** Those who would play for him, the best first, as far as he can pay their price. */
function wanted(c: CareerState, { upgrade, offers }: Style): string[] {
  const cash = cashOf(c);
  return M.board(c)
    .filter(({ neg, ask }) => !neg && ask * offers[0] <= cash)
    .map((row) => ({ nome: row.nome, better: gain(c, row.pos, estimate(row)) }))
    .filter(({ better }) => better >= upgrade)
    .sort((a, b) => b.better - a.better)
    .map(({ nome }) => nome);
}

/** Asks for somebody; answers whether a talk has begun. */
function approach(c: CareerState, nome: string, { offers }: Style): boolean {
  if (nome in c.draft.pool) return 'ok' in Carreira.promoteDraft(c, nome, 3);
  if (M.canBuy(c, nome) !== null) return false;
  const { w, ask, buried, demand } = M.view(c, nome)!;
  const isFull = M.vacancy(ownClub(c)) === 0;
  const swap = isFull && w.abbr ? spare(c, nome) : null;
  // Whom nobody takes in exchange, he pays to go.
  const leaves = swap ?? (isFull ? weakest(c) : null);
  const paid = leaves ? M.where(c, leaves)!.p.salary : 0;
  const wages = Carreira.payroll(ownClub(c)) - paid + demand;
  if (buried || wages > M.RULES.cap || (isFull && !leaves)) return false;
  if (leaves && !swap) {
    if (ask + paid * M.RULES.releaseMult > cashOf(c)) return false;
    if (!('ok' in Carreira.releaseInWindow(c, leaves))) return false;
  }
  const terms = w.abbr ? { fee: ask * offers[0], swap } : { salary: demand };
  return 'ok' in M.offer(c, nome, terms);
}

const trader =
  (style: Style) =>
  (c: CareerState): void => {
    for (const n of M.openNegs(c)) {
      if (n.status !== 'answer') continue;
      if (n.dir === 'sell') answerBid(c, n, style);
      else goOnBuying(c, n, style);
    }
    wanted(c, style).some((nome) => approach(c, nome, style));
  };

/** Keeps those who play, and lets the others make room. */
function keepsBest(c: CareerState, nome: string): boolean {
  const { p, pos } = A.playerOf(c, nome)!;
  return gain(c, pos, A.score(c, c.user, p)) >= 0;
}

const SENSIBLE: Style = { upgrade: 0.4, offers: [1, 1] };
const GREEDY: Style = { upgrade: 0.1, offers: [0.8, 1], sells: 1.35 };

/** Moves his picks to the front, as far as the money goes. */
function buyPicks(c: CareerState) {
  for (let n = 1; n <= D.RULES.rounds; n++) Carreira.draftTrade(c, n);
}

const sensible: Manager = { keeps: keepsBest, trade: trader(SENSIBLE), buyPicks, builds: true };

export const MANAGERS = {
  // Lets contracts run out; the window's close fills his squad.
  'does nothing': { keeps: () => false },
  'only renews': { keeps: () => true },
  sensible,
  'leaves picks alone': { ...sensible, buyPicks: undefined },
  'only buys picks': { keeps: () => true, buyPicks },
  'offers little': { ...sensible, trade: trader({ ...SENSIBLE, offers: [0.6, 1] }) },
  'sells everybody': { ...sensible, trade: trader({ ...SENSIBLE, sells: 1 }) },
  greedy: { ...sensible, keeps: () => true, trade: trader(GREEDY) },
} satisfies Record<string, Manager>;
export type ManagerName = keyof typeof MANAGERS;
