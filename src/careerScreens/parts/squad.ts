import { type AthleteCareer, type CareerState, Carreira } from '#carreira';
import { athletesOf, findClub, POSITIONS, type Position, type RosterPlayer } from '#clubs';
import { simulation } from '../advance/formations.ts';

const { A } = Carreira;

/** One of the user's athletes, as he stands today. */
export interface SquadRow {
  /** As good as years and training have made him. */
  p: RosterPlayer;
  pos: Position;
  a: AthleteCareer;
  st: ReturnType<typeof A.status>;
  /** He would start a match today; or else be the first to come in. */
  xi: boolean;
  rot: boolean;
  /** On the transfer list. */
  listed: boolean;
}

/** How many of those who don't start are in the rotation. */
const ROTATION = 4;

const better = (a: SquadRow, b: SquadRow): number => b.p.pontuacao - a.p.pontuacao;
const roleOf = ({ xi, rot }: SquadRow): number => (xi ? 0 : rot ? 1 : 2);

/** The user's squad by position: starters, rotation and reserves, each the best first. */
export function squad(c: CareerState): SquadRow[] {
  const { user, matchPlan } = c;
  const formation = simulation(c).formations[user];
  const starters = A.starters(c, Carreira.matchData(c), user, formation, matchPlan?.lineup);
  const rows = athletesOf(findClub(Carreira.dataOf(c), user)!).map(
    ({ pos, athlete: p }): SquadRow => ({
      p,
      pos,
      a: c.ath[p.nome]!,
      st: A.status(c, p.nome),
      xi: starters.has(p.nome),
      rot: false,
      listed: c.market.listed[p.nome] !== undefined,
    }),
  );
  const next = rows.filter(({ xi, p }) => !xi && A.available(c, p.nome)).sort(better);
  for (const row of next.slice(0, ROTATION)) row.rot = true;
  return rows.sort(
    (a, b) =>
      POSITIONS.indexOf(a.pos) - POSITIONS.indexOf(b.pos) || roleOf(a) - roleOf(b) || better(a, b),
  );
}
