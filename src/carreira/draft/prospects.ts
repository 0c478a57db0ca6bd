import {
  KEEPER_FIELDS,
  OUTFIELD_FIELDS,
  POSITIONS,
  type Position,
  type RosterPlayer,
} from '#clubs';
import { clamp, round } from '#common';
import { NimbraEngine } from '#engine';
import { recordOf } from '../athletes/records.ts';
import { rnd } from '../base/index.ts';
import { invent } from '../names/index.ts';
import type { CareerState } from '../state/index.ts';
import { drawProfile } from './profile.ts';
import { RULES } from './rules.ts';

const { ROLE_WEIGHTS } = NimbraEngine;
/** Of an attribute that doesn't count in a position, and of one that counts as much as any. */
const OTHER_WEIGHT = 0.08;
const USUAL_WEIGHT = 0.14;

const [worst, best] = RULES.score;
const FIRST_NUMBER = 20;

/** What he is good at follows from his position, and a little from luck. */
function drawAttributes(c: CareerState, nome: string, pos: Position, pontuacao: number) {
  const fields = pos === 'GOL' ? KEEPER_FIELDS : OUTFIELD_FIELDS;
  const level = clamp(pontuacao, 4, 18);
  const atributos: RosterPlayer['atributos'] = {};
  for (const [j, field] of fields.entries()) {
    const weight = ROLE_WEIGHTS[pos]?.[field] ?? OTHER_WEIGHT;
    const luck = (rnd(c, 'attr', nome, j) - 0.5) * 2.2;
    atributos[field] = round(clamp(level + (weight - USUAL_WEIGHT) * 7 + luck, 3, 19.5), 2);
  }
  return atributos;
}

/** Invents the season's prospects and lets the clubs draft them. */
export function addProspects(c: CareerState) {
  const { season, draft } = c;
  for (let i = 0; i < RULES.generated; i++) {
    const nome = invent(c, (k) => rnd(c, 'gnome', season, i, k));
    if (nome === null) continue;
    const pos = POSITIONS[i % POSITIONS.length]!;
    const pontuacao = round(worst + rnd(c, 'pnota', season, i) * (best - worst), 2);
    const player: RosterPlayer = {
      nome,
      numero: FIRST_NUMBER + i,
      jogos: 0,
      gols: 0,
      assistencias: 0,
      pontuacao,
      salary: 0,
      contractSeasons: 0,
      category: 'DRAFT',
      releaseClause: 0,
      atributos: drawAttributes(c, nome, pos, pontuacao),
      gerado: true,
    };
    draft.pool[nome] = { player, pos, from: null, gen: true };
    const record = recordOf(c, nome, null, pos);
    record.pos = pos;
    record.perfil = drawProfile(c, nome);
  }
}
