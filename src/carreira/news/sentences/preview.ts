import type { Edition } from '#competition';
import { counted } from '../../base/index.ts';
import type { Place } from '../places.ts';

/** Clubs by name, the home club first. */
type Pair = readonly [string, string];

export const versus = (clubs: Pair): string => clubs.join(' × ');

const MATTERS = { classic: 'Clássico', final: 'Decisão', other: 'Jogo da rodada' } as const;

export const title = (clubs: Pair, kind: keyof typeof MATTERS): string =>
  `${MATTERS[kind]}: ${versus(clubs)}`;

export const lead = (label: string, day: string): string => `${label} · ${day}.`;

export function places([a, b]: Pair, one: Place, other: Place): string {
  const inGroup = ({ pos, group }: Place) =>
    one.group === other.group ? `${pos}º` : `${pos}º do grupo ${group}`;
  const points = counted(one.pts, 'ponto', 'pontos');
  return `O ${a} chega em ${inGroup(one)}, com ${points}; o ${b} em ${inGroup(other)}, com ${other.pts}.`;
}

/** After a Cup's first round, the Challenger's two clubs have played, but not in their groups. */
export function forms(
  [a, b]: Pair,
  [one, other]: readonly (readonly string[])[],
  kind: Edition['kind'],
): string {
  const none = kind === 'cup' ? 'sem jogos no grupo' : 'sem jogos';
  const run = (form: readonly string[] = []) => form.join('') || none;
  return `Nos últimos jogos, ${a} ${run(one)} e ${b} ${run(other)} (V vitória, D derrota).`;
}

export const scorers = (best: readonly { name: string; goals: number; club: string }[]): string =>
  `Artilheiros: ${best.map(({ name, goals, club }) => `${name} (${goals}) pelo ${club}`).join(' e ')}.`;

export const CLASSIC: readonly ((clubs: Pair) => string)[] = [
  ([a, b]) =>
    `Jogos decisivos e transferências entre os dois fizeram de ${a} × ${b} um clássico desta carreira.`,
  ([a, b]) =>
    `Nada aqui veio pronto: foram as decisões em quadra e as idas e vindas de atletas que criaram o clássico entre ${a} e ${b}.`,
  ([a, b]) =>
    `De mata-mata em mata-mata, e com atletas trocando de lado, ${a} e ${b} viraram rivais de verdade.`,
  ([a, b]) =>
    `A rivalidade entre ${a} e ${b} nasceu em jogos que valiam muito e cresceu a cada negociação entre os clubes.`,
];
