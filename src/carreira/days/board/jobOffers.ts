import { careerAcceptOffer } from '#competition';
import { addDays, dict } from '../../base/index.ts';
import { batchDate, needsPreseason } from '../../core/calendar.ts';
import { addStory, note } from '../../core/journals.ts';
import { teamName } from '../../core/readings.ts';
import type { CareerState } from '../../state/index.ts';
import { trainedWorld } from '../clubsToday.ts';
import { openEdition } from '../season/openEdition.ts';
import { appoint, clearDesk } from './coaches.ts';

/** The dismissed coach takes over a club that wants him. */
export function acceptOffer(c: CareerState, abbr: string): boolean {
  const { user: old, comp } = c;
  const before = { ...c.dev };
  if (!careerAcceptOffer(c.world, c, abbr, trainedWorld(c))) return false;
  appoint(c, old);
  appoint(c, abbr, c.coach.name);
  clearDesk(c);
  // He takes his ideas with him, and his starters stay.
  delete c.matchPlan?.lineup;
  // Nothing that he has said there binds the next coach.
  c.market.promises = dict();
  c.market.listed = dict();
  if (c.comp !== comp) openEdition(c, comp, before);

  const name = teamName(c, abbr);
  const lead = needsPreseason(c)
    ? `Novo técnico chega para a temporada ${c.season}.`
    : 'Novo técnico chega com a temporada em andamento.';
  addStory(c, 'tecnico', `${c.coach.name} assume o ${name}`, lead, [abbr]);
  const body = 'A diretoria espera reação imediata.';
  note(c, 'diretoria', `Bem-vindo ao ${name}`, body, { important: true });
  // Today's round is still to be played, by the new club too.
  if (batchDate(c) === c.date) c.date = addDays(c.date, -1);
  return true;
}
