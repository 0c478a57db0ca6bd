import { RULES } from '#competition';
import { rnd } from '../../base/index.ts';
import { CONFIG } from '../../core/config.ts';
import { addStory, outdate } from '../../core/journals.ts';
import { movePatience } from '../../core/patience.ts';
import { coachOf, runOf, teamName } from '../../core/readings.ts';
import { invent } from '../../names/index.ts';
import { sacked } from '../../news/index.ts';
import type { CareerState } from '../../state/index.ts';
import { openDecisions } from '../inbox/decisions.ts';

const { genericCoaches } = CONFIG;
/** Defeats that make a run; with fewer, a coach pays for what was before. */
const RUN = 3;

/** Somebody without a club: one whom the league knows, or else a new face. */
function freeCoach(c: CareerState, abbr: string): string {
  const taken = new Set(Object.values(c.clubs).map(({ coach }) => coach));
  const known = genericCoaches.find((name) => !taken.has(name));
  return known ?? invent(c, (k) => rnd(c, 'tecnico', c.date, abbr, k))!;
}

/** A club begins anew with a coach. */
export function appoint(c: CareerState, abbr: string, coach = freeCoach(c, abbr)) {
  Object.assign(c.clubs[abbr]!, { coach, coachSince: c.season, patience: RULES.board.start });
}

function sack(c: CareerState, abbr: string) {
  const old = coachOf(c, abbr);
  const next = freeCoach(c, abbr);
  const why =
    runOf(c, abbr).losses >= RUN
      ? ' depois da sequência ruim'
      : '; a diretoria já tinha perdido a paciência';
  const lead = `${next} assume o comando${why}.`;
  const article = sacked(c, abbr, old, next);
  appoint(c, abbr, next);
  addStory(c, 'tecnico', `${teamName(c, abbr)} demite ${old}`, lead, [abbr], article);
}

/** A computer club's board judges its coach; the user's board has its own rules. */
export function judgeCoach(c: CareerState, abbr: string, change: number) {
  if (abbr === c.user) return;
  movePatience(c, abbr, change);
  if (c.clubs[abbr]!.patience <= RULES.board.dismissAt) sack(c, abbr);
}

/** A club has nothing more to ask of a coach who leaves it, and nothing that he should read. */
export function clearDesk(c: CareerState) {
  for (const decision of openDecisions(c)) decision.expired = true;
  outdate(c);
}

/** The user has lost his job. */
export function tellDismissal(c: CareerState, lead: string) {
  const { user } = c;
  // That is what he is called who has given no name.
  const coach = coachOf(c, user).replace(/^Você$/, 'você');
  clearDesk(c);
  addStory(c, 'tecnico', `${teamName(c, user)} demite ${coach}`, lead, [user]);
}
