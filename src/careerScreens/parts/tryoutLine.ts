import { counted, type TryoutStats } from '#carreira';

/** What an athlete did in the try-out: "2 jogos · 1 gol". */
export const tryoutLine = ({ j, g, a, def }: TryoutStats): string =>
  [
    counted(j, 'jogo', 'jogos'),
    g > 0 ? counted(g, 'gol', 'gols') : '',
    a > 0 ? `${a} assist.` : '',
    def > 0 ? `${def} def.` : '',
  ]
    .filter(Boolean)
    .join(' · ');
