import { counted } from '#common';
import {
  careerCloseEdition,
  type Edition,
  type HistoryEntry,
  placement,
  placeVerdict,
} from '#competition';
import { edition as moveStands, pressVerdict } from '../../ambience/index.ts';
import { closeEdition as closeForAthletes, type NewTrait, TRAITS } from '../../athletes/index.ts';
import { addStory, note, show } from '../../core/journals.ts';
import { teamName } from '../../core/readings.ts';
import { archive } from '../../history/index.ts';
import { pressReview, title as titleArticle } from '../../news/index.ts';
import type { CareerState } from '../../state/index.ts';
import { judgeCoach, tellDismissal } from '../board/coaches.ts';
import { trainedWorld } from '../clubsToday.ts';
import { publish } from '../publish.ts';
import { payEdition } from '../round/economy.ts';
import { seasonAwards } from './awards.ts';
import { openEdition } from './openEdition.ts';

/** One story for all who have earned a trait, with the user's athletes by their names. */
function tellTraits(c: CareerState, earned: readonly NewTrait[], { name, season }: Edition) {
  if (earned.length === 0) return;
  const { user } = c;
  const own = Object.entries(TRAITS).flatMap(([id, trait]) => {
    const his = earned.filter((one) => one.id === id && one.club === user);
    return his.length > 0 ? `${trait}: ${his.map(({ nome }) => nome).join(', ')}` : [];
  });
  const count = new Set(earned.map(({ nome }) => nome)).size;
  const title = `${counted(count, 'atleta ganha', 'atletas ganham')} traços na ${name}`;
  const lead = [own.length > 0 ? teamName(c, user) : `Temporada ${season}`, ...own].join(' · ');
  addStory(c, 'traco', title, `${lead}.`, own.length > 0 ? [user] : []);
}

/** What a finished edition means for clubs, fans and athletes. */
function settle(c: CareerState, comp: Edition) {
  const { kind, name, season } = comp;
  const [champion, runnerUp] = [comp.champion!, comp.runnerUp!];
  payEdition(c, comp);
  archive(c, comp);
  if (kind === 'cup') seasonAwards(c, season);
  if (champion === c.user) show(c, { kind: 'titulo', comp: kind, season });
  if (kind === 'league') {
    for (const abbr of comp.teams) judgeCoach(c, abbr, placeVerdict(placement(comp, abbr)));
  }
  const title = `${teamName(c, champion)} é campeão da ${name}`;
  const lead = `Temporada ${season}: final contra o ${teamName(c, runnerUp)}.`;
  addStory(c, 'titulo', title, lead, [champion], titleArticle(c, comp));
  moveStands(c, comp);
  if (kind === 'league') publish(c, pressReview(c, pressVerdict(c, comp)));
  tellTraits(c, closeForAthletes(c), comp);
}

/** The board tells its coach what it thinks of his campaign. */
function tellVerdict(c: CareerState, { comp, label, goal, met }: HistoryEntry) {
  const body = goal
    ? `${met ? 'Meta cumprida' : 'Meta não cumprida'}: ${goal.toLowerCase()}.`
    : 'Campanha registrada no histórico do clube.';
  note(c, 'diretoria', `${comp} encerrada: ${label}`, body, { important: true });
}

/**
 * Closes the running edition once it is finished, for all clubs, and opens the next one. A coach who
 * is dismissed opens it with his next club.
 */
export function closeEdition(c: CareerState) {
  const { comp, user, fired } = c;
  if (comp.stage !== 'finished' || comp.closed) return;
  settle(c, comp);
  const before = { ...c.dev };
  const entry: HistoryEntry = careerCloseEdition(c.world, c, trainedWorld(c))!;
  c.clubs[user]!.patience = c.board.patience;
  c.lastEdition = entry;
  if (!c.fired) {
    openEdition(c, comp, before);
    tellVerdict(c, entry);
  } else if (!fired) tellDismissal(c, 'A diretoria não renovou a confiança no fim da edição.');
}
