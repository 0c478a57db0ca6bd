import {
  type EngineTacticsSpec,
  type FormatKind,
  type FormatPack,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Side,
  type TeamStyle,
} from '../state/index.ts';
import { KEEPER_ATK, type KeeperInstruction } from './tacticsWords.ts';

type Preferences = NonNullable<EngineTacticsSpec['preferences']>;

/** The plan as it stands now: the coach changes it during the match. */
export const preferencesOf = (m: Match, team: Side): Preferences | undefined =>
  m.teamSpecs[team].tactics?.preferences;

/** A plan's entry under a key that comes from outside, as does the table. */
export function entryOf<T>(
  table: { readonly [key: string]: T } | null | undefined,
  key: string | number,
): T | undefined {
  return table != null && Object.hasOwn(table, key) ? table[key] : undefined;
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

export function teamStyle(m: Match, team: Side): TeamStyle | null {
  const style = preferencesOf(m, team)?.style;
  return isRecord(style) ? style : null;
}

/** How far a side likes to pass. */
export function passReach(m: Match, team: Side, base: number): number {
  const passe = teamStyle(m, team)?.passe;
  return passe === 'curto' ? base * 0.78 : passe === 'longo' ? base * 1.22 : base;
}

export function gkInstr(p: PlayerRecord): KeeperInstruction | null {
  const attack = p.gk || p.keeper ? p.instr?.attack : null;
  return KEEPER_ATK.find((word) => word === attack) ?? null;
}

/** Factor of the finishing range. */
export function mentalidadeMult(m: Match, team: Side | null): number {
  const mentality = team === null ? null : m.mentality[team];
  if (mentality === 'ofensiva') return PARAMS.MENTALIDADE_OFENSIVA;
  return mentality === 'defensiva' ? PARAMS.MENTALIDADE_DEFENSIVA : 1;
}

export function rotationPrefs(
  m: Match,
  team: Side,
): { intensity?: 'off' | 'normal'; minutes?: number } {
  const rotation = preferencesOf(m, team)?.rotation;
  return isRecord(rotation) ? rotation : {};
}

/** The person wants to approve each rotation. */
export const aprovaRodizio = (m: Match, team: Side): boolean =>
  m.userTeam === team && Boolean(preferencesOf(m, team)?.rodizioAprovacao);

/** The keeper stays on when his side attacks in a reduced format. */
export const attackWithGk = (m: Match, team: Side): boolean =>
  preferencesOf(m, team)?.attackWithGk === true;

/** The kind of reduced format that the match is in. */
export const formatKind = (m: Match): FormatKind | null =>
  m.phase === 'dice' || m.phase === 'matchball' ? m.phase : null;

/** A club's own choice for a reduced format; without arguments for the one being played. */
export function phaseFormatPlan(
  m: Match,
  team: Side,
  kind: FormatKind | null = formatKind(m),
  n: number = m.format.n,
  gk: boolean = m.format.gk,
): FormatPack | null {
  const formats = kind && preferencesOf(m, team)?.formats;
  if (!formats) return null;
  const pack = entryOf(entryOf(formats, kind), n === 2 && gk ? 1 : n);
  return isRecord(pack) ? pack : null;
}
