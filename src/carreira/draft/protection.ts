import { athletesOf, findClub } from '#clubs';
import { score } from '../athletes/index.ts';
import type { Refusal } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { addProspects } from './prospects.ts';
import { RULES } from './rules.ts';
import { draftsOf, sendToPool } from './squads.ts';
import { init } from './stages.ts';

/** The best of a club's draft athletes, as many as it may keep. */
export function suggest(c: CareerState, abbr: string): string[] {
  const club = findClub(c.world, abbr);
  if (!club) return [];
  return draftsOf(club)
    .map(({ p }) => ({ nome: p.nome, score: score(c, abbr, p) }))
    .sort((a, b) => b.score - a.score)
    .slice(0, RULES.protect)
    .map(({ nome }) => nome);
}

/** Every club keeps its best draft athletes, the user those whom he names; the others can be drafted. */
export function protect(
  c: CareerState,
  names: readonly string[],
): { ok: true; cut: number; protegidos: string[] } | Refusal {
  const { draft, user, world } = init(c);
  if (draft.stage !== 'protect') return { error: 'Proteção já feita' };
  const own = draftsOf(clubOf(c, user)).map(({ p }) => p.nome);
  const need = Math.min(RULES.protect, own.length);
  const chosen = new Set(names.filter((nome) => own.includes(nome)));
  if (chosen.size !== need) return { error: `Escolha ${need} draftados` };

  let cut = 0;
  for (const club of world.teams) {
    const { abbr } = club;
    const kept = abbr === user ? chosen : new Set(suggest(c, abbr));
    for (const { athlete } of athletesOf(club)) {
      if (athlete.category === 'WILDCARD' || kept.has(athlete.nome)) continue;
      sendToPool(c, abbr, athlete.nome);
      cut++;
    }
  }
  addProspects(c);
  draft.stage = 'mercato';
  return { ok: true, cut, protegidos: [...chosen] };
}
