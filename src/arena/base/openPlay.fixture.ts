import { type MatchView, NimbraEngine, type TeamInput } from '#engine';

const POSITIONS = ['GOL', 'ZAG', 'ZAG', 'MEI', 'MEI', 'ATA', 'ATA'] as const;

const club = (abbr: string): TeamInput => ({
  abbr,
  name: abbr,
  players: [...POSITIONS, ...POSITIONS].map((pos, i) => {
    return { id: `${abbr}|${i + 1}`, name: `Atleta ${abbr} ${i + 1}`, number: i + 1, pos };
  }),
});

/** A view of open play, seven a side. */
export function openPlay(host: string, visitor: string): MatchView {
  const options = { mode: 'play', userTeam: 0, rate: 10, seed: 3 } as const;
  const match = new NimbraEngine([club(host), club(visitor)], options);
  while (match.clock < 320 || match.stage !== 'live' || match.active().length < 14) match.step();
  return match.getView();
}
