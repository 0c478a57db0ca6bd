import { isPlayed } from '#competition';
import { init as initAmbience } from '../ambience/index.ts';
import { init as initAthletes } from '../athletes/index.ts';
import { refreshRenewals } from '../days/inbox/renewals.ts';
import { outdateLastSeason } from '../days/season/preseason.ts';
import { draftDate, init as initDraft, skipSeason } from '../draft/index.ts';
import { init as initMarket } from '../market/index.ts';
import type { CareerState } from '../state/index.ts';
import { init as initTraining } from '../training/index.ts';

/** Gives a career every part that it lacks; `draft` decides whether the season still has one. */
export function initModules(c: CareerState, draft = initDraft): CareerState {
  c.show ??= [];
  c.archive ??= [];
  c.awards ??= [];
  c.tryout ??= null;
  initAthletes(c);
  initMarket(c);
  draft(c);
  initTraining(c);
  return initAmbience(c);
}

/** Notes of earlier versions name whom they are about only at the beginning of their titles. */
function nameSubjects({ inbox, ath }: CareerState) {
  // One's whole name may begin another's.
  const names = Object.keys(ath).sort((a, b) => b.length - a.length);
  for (const message of inbox) {
    const { kind, title } = message;
    if (kind !== 'note' || message.alvo) continue;
    const about = names.find((nome) => title[nome.length] === ' ' && title.startsWith(nome));
    if (about) message.alvo = about;
  }
}

/**
 * Brings a career of an earlier version up to date: a season that has begun gets no draft any more,
 * contracts that wait for the user offer what they would today, and old messages are no longer new.
 */
export function repair(c: CareerState): CareerState {
  const begun = c.date > draftDate(c) || c.comp.rounds.flat().some(isPlayed);
  initModules(c, !c.draft && begun ? skipSeason : initDraft);
  refreshRenewals(c);
  nameSubjects(c);
  outdateLastSeason(c);
  return c;
}
