import { type CareerState, Carreira } from '#carreira';
import { allFixtures, currentBatch, involves, winnerOf } from '#competition';

const DRAFT = { protecao: 'Proteção', draft: 'Draft', decimo: '13º' } as const;

/** What part of the season it is. */
export function phaseLabel(c: CareerState): string {
  if (c.phase === 'fired') return 'Sem clube';
  const block = Carreira.D.block(c);
  if (block) return `Pré-temporada · ${DRAFT[block.kind]}`;
  const window = Carreira.M.windowNow(c);
  if (window) return window.kind === 'pre' ? 'Pré-temporada · Mercato' : 'Janela do meio';
  if (c.comp.kind === 'league' && c.date < c.compStart) return 'Pré-temporada';
  const competition = c.comp.kind === 'cup' ? 'Tolvar Cup' : 'Liga';
  return `${competition} · ${currentBatch(c.comp)?.label ?? 'encerrada'}`;
}

/** Where the user's club stands, and its games won and lost. */
export function clubLine(c: CareerState): string {
  const { comp, user } = c;
  const games = allFixtures(comp).filter(
    (game) => game.result && !game.challenger && involves(game, user),
  );
  if (games.length === 0) return 'Estreia';
  const wins = games.filter((game) => winnerOf(game) === user).length;
  const { pos, group } = Carreira.standing(c, user) ?? {};
  const place = pos ? `${pos}º ${group ? `no grupo ${group}` : 'na Liga'}` : '';
  return `${place} · ${wins}V ${games.length - wins}D`;
}
