import { athletesOf } from '#clubs';
import type { CareerState } from '../state/index.ts';
import { norm } from './compare.ts';

/** The names, as `norm` gives them, of athletes and presidents whom the career didn't invent. */
export function realOf(
  { world, presidents }: Pick<CareerState, 'world' | 'presidents'>,
  extra: Iterable<string> = [],
): Set<string> {
  const athletes = world.teams
    .flatMap(athletesOf)
    .filter(({ athlete }) => !athlete.gerado)
    .map(({ athlete }) => athlete.nome);
  const names = [...athletes, ...Object.values(presidents), ...extra];
  return new Set(names.filter((name) => name !== null && name !== '').map(norm));
}
