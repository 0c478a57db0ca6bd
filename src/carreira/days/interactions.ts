import type { Position } from '#clubs';
import { isPlayoff } from '#competition';
import { isClassic, type ScoutTip, scoutPick } from '../ambience/index.ts';
import { diffDays } from '../base/index.ts';
import { nextUserMatch } from '../core/calendar.ts';
import { outdate, push } from '../core/journals.ts';
import { standing, teamName } from '../core/readings.ts';
import { block } from '../draft/index.ts';
import type { CareerState } from '../state/index.ts';
import { decide } from './inbox/decisions.ts';

const POSITION: Readonly<Record<Position, string>> = {
  GOL: 'goleiro',
  ZAG: 'zagueiro',
  MEI: 'meia',
  ATA: 'atacante',
};

function originOf(c: CareerState, { abbr, pool, gen }: ScoutTip): string {
  if (abbr !== null) return `do ${teamName(c, abbr)}`;
  if (!pool) return 'livre no mercado';
  return gen ? 'prospect do Draft' : 'draftado livre';
}

function scoutTip(c: CareerState) {
  const tip = scoutPick(c);
  if (!tip) return;
  const { nome, pos } = tip;
  // He recommends one at a time.
  outdate(c, ({ kind }) => kind === 'scout');
  push(c, {
    kind: 'scout',
    from: 'scout',
    important: true,
    alvo: nome,
    title: `Encontramos um ${POSITION[pos]} interessante`,
    body: `${nome}, ${originOf(c, tip)}. Posição mais fraca do seu elenco hoje.`,
  });
}

/** On the eve of a match that everybody talks about, the press wants a word. */
function eve(c: CareerState) {
  const match = nextUserMatch(c);
  if (!match || diffDays(c.date, match.date) !== 1) return;
  const { fixture, opp: oppAbbr } = match;
  const { pos = 0, j = 0 } = standing(c, oppAbbr) ?? {};
  const classic = isClassic(c, c.user, oppAbbr);
  const playoff = isPlayoff(fixture);
  if (!classic && !playoff && !(j > 0 && pos <= 2)) return;
  const leader = pos === 1 ? 'o líder' : 'o vice-líder';
  decide(
    c,
    'prePress',
    {
      opp: teamName(c, oppAbbr),
      oppAbbr,
      classic,
      why: playoff ? 'adversário de playoff' : leader,
    },
    { from: 'imprensa', key: `pp:${fixture.id}`, blocking: false },
  );
}

/** Who wants something from the user today. */
export function interact(c: CareerState) {
  if (c.fired || block(c)) return;
  scoutTip(c);
  eve(c);
}
