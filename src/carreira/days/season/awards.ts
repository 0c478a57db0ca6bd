import { clubLabel } from '#clubs';
import { addStory, note } from '../../core/journals.ts';
import { teamName } from '../../core/readings.ts';
import { AWARDS, awards } from '../../history/index.ts';
import { facePh } from '../../news/index.ts';
import type { CareerState, SeasonAwards } from '../../state/index.ts';

function tellUser(c: CareerState, list: SeasonAwards['list']) {
  const own = list.filter(({ club }) => club === c.user);
  const [first] = own;
  if (!first) return;
  const title =
    own.length > 1
      ? `${own.length} prêmios para o ${teamName(c, c.user)}`
      : `${first.nome}: ${AWARDS[first.id].toLowerCase()}`;
  const body = own.map(({ id, nome, txt }) => `${nome}: ${AWARDS[id]} (${txt}).`).join(' ');
  note(c, 'diretoria', title, body, { important: true });
}

/** Gives a season's awards and tells of them; nothing when there are none. */
export function seasonAwards(c: CareerState, season: number): SeasonAwards | null {
  const given = awards(c, season);
  const best = given?.list.find(({ id }) => id === 'mvp') ?? given?.list[0];
  if (!given || !best) return null;
  const { list, selecao } = given;
  const club = teamName(c, best.club);
  const ph = facePh(c, best.nome);
  const winners = list.map(
    (one) => `${AWARDS[one.id]}: ${one.nome}, do ${teamName(c, one.club)} (${one.txt}).`,
  );
  const team = selecao.map(([pos, nome, abbr]) => `${nome} (${pos}, ${clubLabel(abbr)})`);
  addStory(
    c,
    'premio',
    `${best.nome} é o melhor da temporada ${season}`,
    `${club} · prêmios da temporada ${season}`,
    [...new Set(list.map((one) => one.club))],
    {
      big: true,
      cap: `${best.nome}, do ${club}`,
      body: [winners.join(' '), `Seleção da temporada: ${team.join(', ')}.`],
      ...(ph && { ph }),
    },
  );
  tellUser(c, list);
  return given;
}
