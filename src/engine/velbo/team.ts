import { normalizeTeam } from '../squad/normalizeTeam.ts';
import { MARK_ROLES } from '../squad/tacticsWords.ts';
import type { EngineTacticsSpec, Instruction, TeamInput, TeamSpec } from '../state/index.ts';

/** The instructions that this generation follows. */
const ATTACK = [
  'subir',
  'ficar',
  'segundo-atacante',
  'laterais',
  'meio',
  'pivo',
  'apoio',
  'aproximar',
];
const DEFENSE = ['pressionar', 'roubar', 'marcar', 'cercar', 'manter'];

const known = (word: string | null | undefined, words: readonly string[]): string | null =>
  word && words.includes(word) ? word : null;

const plainerInstruction = (entry: Instruction | null) => ({
  attack: known(entry?.attack, ATTACK),
  defense: known(entry?.defense, DEFENSE),
  markTarget: MARK_ROLES.includes(entry?.markTarget ?? '') ? null : (entry?.markTarget ?? null),
});

/** A plan without what came later: styles, and line-ups of their own for the reduced formats. */
function plainerPlan({ instructions, preferences, ...zones }: EngineTacticsSpec) {
  const orders = Object.entries(instructions ?? {});
  const { attackWithGk, dice, matchball, rotation, rodizioAprovacao } = preferences ?? {};
  return {
    ...zones,
    instructions: Object.fromEntries(orders.map(([id, entry]) => [id, plainerInstruction(entry)])),
    preferences: { attackWithGk, dice, matchball, rotation, rodizioAprovacao },
  };
}

/** A club as this generation knows it. */
export function plainerTeam({ chemistryMods, ...team }: TeamInput): TeamSpec {
  const spec = normalizeTeam(team);
  return { ...spec, tactics: spec.tactics && plainerPlan(spec.tactics) };
}
