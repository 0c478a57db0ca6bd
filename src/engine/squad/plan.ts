import type {
  FormatKind,
  FormatPack,
  Match,
  PlayerRecord,
  Side,
  TeamStyle,
} from '../state/index.ts';

export function teamStyle(m: Match, team: Side): TeamStyle | null {
  throw new Error('not written yet: teamStyle');
}
export function passReach(m: Match, team: Side, base: number): number {
  throw new Error('not written yet: passReach');
}
export function gkInstr(m: Match, p: PlayerRecord | null): 'na-meta' | 'sair' | 'lancar' | null {
  throw new Error('not written yet: gkInstr');
}
export function mentalidadeMult(m: Match, team: Side | null): number {
  throw new Error('not written yet: mentalidadeMult');
}
export function rotationPrefs(
  m: Match,
  team: Side,
): { intensity?: 'off' | 'normal'; minutes?: number } {
  throw new Error('not written yet: rotationPrefs');
}
export function aprovaRodizio(m: Match, team: Side): boolean {
  throw new Error('not written yet: aprovaRodizio');
}
export function attackWithGk(m: Match, team: Side): boolean {
  throw new Error('not written yet: attackWithGk');
}
export function phaseFormatPlan(
  m: Match,
  team: Side,
  kind?: FormatKind,
  n?: number,
  gk?: boolean,
): FormatPack | null {
  throw new Error('not written yet: phaseFormatPlan');
}
