import {
  athleteKey,
  athletesOf,
  clubsOf,
  gradeOf,
  type Register,
  type RosterPlayer,
  type TeamRow,
} from '#clubs';
import { clamp, hashText, keysOf, round } from '#common';
import { lineup } from '../lineup.ts';
import { ratings } from '../ratings.ts';
import type { Campaign, DevelopmentLine } from './campaign.ts';

const STARTER = 0.25;
const RESERVE = -0.15;
const PER_GOAL = 0.08;

/** Adds what an athlete has gained, or lost, to all that he can do. */
export function develop(athlete: RosterPlayer, gain = 0) {
  if (!gain) return;
  const { atributos, pontuacao } = athlete;
  for (const field of keysOf(atributos)) {
    atributos[field] = gradeOf(atributos[field]! + gain);
  }
  if (pontuacao !== undefined) athlete.pontuacao = gradeOf(pontuacao + gain);
}

/** A copy of the register in which every athlete is as good as his development made him. */
export function applyDevelopment(
  register: Register,
  development: Readonly<Record<string, number>>,
): { teams: TeamRow[] } {
  const developed = structuredClone('teams' in register ? register : { teams: register });
  for (const club of developed.teams) {
    for (const { athlete } of athletesOf(club)) {
      develop(athlete, development[athleteKey(club.abbr, athlete.nome)]);
    }
  }
  return developed as { teams: TeamRow[] };
}

/** From -0.15 to 0.15, the same in every replay of the season. */
const jitter = (key: string, season: number): number => ((hashText(key + season) % 7) - 3) * 0.05;

/**
 * Develops the athletes of all clubs over the season that ends; `register` is the one without
 * development. Answers what became of the user's own, best first.
 */
export function developSeason(register: Register, career: Campaign): DevelopmentLine[] {
  const { dev, season, seasonGoals = {} } = career;
  const table = ratings(applyDevelopment(register, dev));
  const report: DevelopmentLine[] = [];
  for (const club of clubsOf(register)) {
    const chosen = Object.values(lineup(club, 'equilibrado', table)).flat();
    const starters = new Set(chosen.map(({ nome }) => nome));
    for (const { pos, athlete } of athletesOf(club)) {
      const key = athleteKey(club.abbr, athlete.nome);
      const played = starters.has(athlete.nome) ? STARTER : RESERVE;
      const scored = pos === 'GOL' ? 0 : PER_GOAL * (seasonGoals[key] ?? 0);
      const delta = round(clamp(played + scored + jitter(key, season), -0.6, 0.9), 2);
      const total = round((dev[key] ?? 0) + delta, 2);
      dev[key] = total;
      if (club.abbr === career.user) report.push({ name: athlete.nome, pos, delta, total });
    }
  }
  return report.sort((a, b) => b.delta - a.delta);
}
