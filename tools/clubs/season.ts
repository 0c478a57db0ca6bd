import type { Position } from '#clubs';
import { clamp } from '#common';
import type { Club, President } from './clubs.ts';
import { between, drawsFor, split, successes, whole } from './draws.ts';
import type { Athlete } from './squad.ts';

/** How much an athlete of each position gets to score and to assist. */
const GOALS: Record<Position, number> = { GOL: 0, ZAG: 0.6, MEI: 1.6, ATA: 3 };
const ASSISTS: Record<Position, number> = { GOL: 0, ZAG: 1, MEI: 2, ATA: 1.5 };

/** Games that an athlete played: wildcards hardly miss one, which leaves few to a second keeper. */
function gamesOf({ id, pos, wildcard }: Athlete, { lastSeason }: Club): number {
  const draws = drawsFor(id, 'games');
  const [least, most] = wildcard ? [0.85, 1.1] : pos === 'GOL' ? [0.1, 0.4] : [0.3, 0.85];
  return clamp(Math.round(lastSeason.games * between(draws, least, most)), 1, lastSeason.games);
}

/** Saves and clean sheets; a good keeper makes the latter with good defenders before him. */
function keeping({ id, pontuacao }: Athlete, jogos: number, club: Club) {
  const draws = drawsFor(id, 'saves');
  const cleanSheet = 0.6 * ((pontuacao + club.strength.ZAG) / 40) ** 6;
  return {
    defesas: Math.round(jogos * pontuacao * between(draws, 0.32, 0.4)),
    cs: successes(draws, jogos, cleanSheet),
  };
}

/**
 * The squad's last season, in its order. The club's goals, and an assist to two thirds of them, go
 * to those whose position, attributes and form of the year make them likely.
 */
export function seasonOf(club: Club, squad: readonly Athlete[]) {
  const { goals } = club.lastSeason;
  const games = squad.map((athlete) => gamesOf(athlete, club));
  const form = squad.map(({ id }) => between(drawsFor(id, 'form'), 0.6, 1.5));
  const scored = split(
    goals,
    squad.map(({ pos, atributos }, i) => GOALS[pos] * games[i]! * form[i]! * atributos.chute ** 2),
  );
  const assisted = split(
    Math.round((goals * 2) / 3),
    squad.map(
      ({ pos, atributos }, i) => ASSISTS[pos] * games[i]! * form[i]! * atributos.passe ** 2,
    ),
  );
  return squad.map((athlete, i) => ({
    jogos: games[i]!,
    ...(athlete.pos === 'GOL'
      ? keeping(athlete, games[i]!, club)
      : { gols: scored[i]!, assistencias: assisted[i]! }),
  }));
}

/** A president and the penalties he took last season. */
export function presidentRecord({ name, pontuacao }: President, { abbr, lastSeason }: Club) {
  const draws = drawsFor(`${abbr}|${name}`, 'penalties');
  const games = whole(draws, 6, lastSeason.games);
  const attempts = whole(draws, 4, games);
  const skill = 0.35 + (0.45 * (pontuacao ?? 10)) / 20;
  return { name, goals: successes(draws, attempts, skill), attempts, games, pontuacao };
}
