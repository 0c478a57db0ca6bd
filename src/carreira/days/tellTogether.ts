import { addStory } from '../core/journals.ts';
import { teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';

/** What has happened to many athletes on the market: one story, with a paragraph for each club. */
export function tellTogether(
  c: CareerState,
  title: string,
  lead: string,
  athletes: readonly { nome: string; club: string }[],
) {
  const clubs = [...new Set(athletes.map(({ club }) => club))];
  const body = clubs.map((abbr) => {
    const names = athletes.filter(({ club }) => club === abbr).map(({ nome }) => nome);
    return `${teamName(c, abbr)}: ${names.join(', ')}.`;
  });
  addStory(c, 'mercado', title, lead, clubs, { body });
}
