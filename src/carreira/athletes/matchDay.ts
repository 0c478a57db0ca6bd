import { clubsOf, findClub, gradeOf, POSITIONS, type Register, type RosterPlayer } from '#clubs';
import { clamp, compareTexts } from '#common';
import { lineup, type PlannedLineup, ratings } from '#competition';
import type { CareerState } from '../state/index.ts';
import { available } from './availability.ts';
import { chemistry } from './chemistry.ts';
import { moraleMod, playerMorale } from './morale.ts';
import { RULES } from './rules.ts';

/** A thirteenth man may play only so many games of an edition. */
export function isOverLimit(c: CareerState, nome: string, playoff: boolean): boolean {
  const used = c.ath[nome]?.th13;
  if (!used) return false;
  const { reg, po } = RULES.thirteenth;
  return playoff ? used.po >= po : used.reg >= reg;
}

/** Without a keeper who may play, the one who is back soonest plays all the same. */
function emergencyKeeper(c: CareerState, keepers: readonly RosterPlayer[]): RosterPlayer[] {
  const back = ({ nome }: RosterPlayer) => c.ath[nome]?.inj?.until ?? '0000';
  return keepers.toSorted((a, b) => compareTexts(back(a), back(b))).slice(0, 1);
}

/** Lets an athlete's shape move his rating a little: it breaks ties, it doesn't decide matches. */
function prepare(c: CareerState, athlete: RosterPlayer) {
  const record = c.ath[athlete.nome];
  // Athletes who came from outside the register may lack it.
  const pontuacao: number | undefined = athlete.pontuacao;
  if (!record || pontuacao === undefined) return;
  const most = RULES.chem.skill;
  const shape = 1 + 0.04 * (record.pront - 0.5) * 2 - 0.06 * (1 - record.cond / 100);
  const mood =
    moraleMod(playerMorale(c, athlete.nome)) +
    clamp(chemistry(c, athlete.nome)?.mod ?? 0, -most, most);
  athlete.pontuacao = gradeOf(pontuacao * shape + 20 * mood);
}

/**
 * Leaves in a register those who may play; for simulated matches, also rates them as they are in
 * shape today.
 */
export function matchData<R extends Register>(
  c: CareerState,
  register: R,
  kind: 'sim' | 'arena',
  { playoff = false }: { playoff?: boolean } = {},
): R {
  for (const { roster } of clubsOf(register)) {
    for (const pos of POSITIONS) {
      const all = roster[pos];
      const kept = all.filter(({ nome }) => available(c, nome) && !isOverLimit(c, nome, playoff));
      roster[pos] = pos === 'GOL' && kept.length === 0 ? emergencyKeeper(c, all) : kept;
      if (kind === 'sim') for (const athlete of roster[pos]) prepare(c, athlete);
    }
  }
  return register;
}

/** Names of those whom a club would start with. */
export function starters(
  _c: CareerState,
  register: Register,
  abbr: string,
  formation = 'equilibrado',
  plan?: PlannedLineup | null,
): Set<string> {
  const club = findClub(register, abbr);
  const chosen = club ? Object.values(lineup(club, formation, ratings(register), plan)).flat() : [];
  return new Set(chosen.map(({ nome }) => nome));
}
