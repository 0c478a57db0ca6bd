import { byPosition, POSITIONS, type Position } from '#clubs';
import type { CareerState, TryoutTeam } from '../state/index.ts';
import { type Hopeful, rank } from './pool.ts';
import { RULES } from './rules.ts';

/** A team's athletes who can still be drafted, the best of each position first. */
export const squadOf = (c: CareerState, { names }: TryoutTeam): Record<Position, Hopeful[]> =>
  byPosition((pos) =>
    rank(
      c,
      names[pos].flatMap((nome) => c.draft.pool[nome] ?? []),
    ),
  );

/** Where an athlete who has to play goes when his own position is full. */
const ANYWHERE = ['MEI', 'ZAG', 'ATA'] as const;

/** Who starts for a team; in its second game first of all those who missed the first. */
export function starters(
  c: CareerState,
  team: TryoutTeam,
  second: boolean,
): Record<Position, string[]> {
  const squad = squadOf(c, team);
  const chosen = byPosition((): string[] => []);
  const used = new Set<string>();
  const hasRoom = (pos: Position) => chosen[pos].length < RULES.lineup[pos];
  const enter = (pos: Position, athletes: readonly Hopeful[]) => {
    for (const { nome } of athletes) {
      if (!hasRoom(pos)) return;
      if (used.has(nome)) continue;
      used.add(nome);
      chosen[pos].push(nome);
    }
  };

  const rested = ({ nome }: Hopeful) => second && !team.first.includes(nome);
  for (const pos of POSITIONS) enter(pos, squad[pos].filter(rested));
  const waiting = [...squad.ZAG, ...squad.MEI, ...squad.ATA].filter(rested);
  for (const athlete of waiting.sort((a, b) => b.score - a.score)) {
    const pos = ANYWHERE.find(hasRoom);
    if (pos) enter(pos, [athlete]);
  }
  const byNeed = byPosition((pos) =>
    squad[pos].toSorted((a, b) => Number(rested(b)) - Number(rested(a))),
  );
  for (const pos of POSITIONS) enter(pos, byNeed[pos]);
  for (const pos of POSITIONS) enter(pos, Object.values(byNeed).flat());
  return chosen;
}
