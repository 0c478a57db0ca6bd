import { athletesOf, findClub, type TeamRow } from '#clubs';
import {
  type Fixture,
  isFromArena,
  isPlayoff,
  type MatchResult,
  type RatingTable,
} from '#competition';
import { rnd } from '../base/index.ts';
import { once } from '../core/once.ts';
import type { CareerState } from '../state/index.ts';
import { play, sitOut } from './appearance.ts';
import { available } from './availability.ts';
import { banFor } from './bans.ts';
import { growTogether } from './chemistry.ts';
import { type InjuryNotice, injure, injuryChance } from './injuries.ts';
import { arenaLines, type MatchLine } from './matchLines.ts';
import { init, recordOf } from './records.ts';
import { simLines } from './simulatedLines.ts';

export interface FixtureEffects {
  injuries: InjuryNotice[];
  /** `games`: all that he has to sit out now. */
  bans: { nome: string; club: string; games: number }[];
}

interface PlayedMatch {
  id: string;
  regular: boolean;
  lines: MatchLine[];
  /** Who got hurt in the arena; of a simulated match, that is still to be drawn. */
  hurt: string[] | undefined;
}

function applyTo(c: CareerState, club: TeamRow, match: PlayedMatch, effects: FixtureEffects) {
  const { id, regular, lines } = match;
  const { abbr } = club;
  const squad = athletesOf(club).map(({ athlete }) => athlete.nome);
  const couldPlay = new Set(squad.filter((nome) => available(c, nome)));
  for (const nome of squad) {
    const record = c.ath[nome]!;
    if (record.susp > 0) record.susp--;
  }

  const hurt = new Set(match.hurt);
  for (const line of lines) {
    const { nome } = line;
    const record = recordOf(c, nome, abbr, line.pos);
    if (!match.hurt && rnd(c, id, nome, 'les') < injuryChance(c, record, nome, line.share)) {
      hurt.add(nome);
    }
    play(c, record, line, regular);
    const ban = banFor(record, line.st, regular);
    if (ban === 0) continue;
    record.susp += ban;
    effects.bans.push({ nome, club: abbr, games: record.susp });
  }

  const played = new Set(lines.map(({ nome }) => nome));
  for (const nome of squad) {
    if (!played.has(nome)) sitOut(c, c.ath[nome]!, couldPlay.has(nome));
  }
  growTogether(c, abbr, lines);
  for (const nome of hurt) {
    const notice = injure(c, nome, id);
    if (notice) effects.injuries.push(notice);
  }
}

/**
 * What a played game does to the athletes of both clubs, once. `result` is the arena's; without
 * one, the game was simulated and `R` rates its athletes.
 */
export function afterFixture(
  c: CareerState,
  fixture: Fixture,
  result: MatchResult | null | undefined,
  { R }: { R: RatingTable },
): FixtureEffects | null {
  // Games have the same ids in every season, and must not bring the same injuries.
  const id = `${c.season}:${c.comp.kind}:${fixture.id}`;
  if (!fixture.result || !once(c, `ath:${id}`)) return null;
  init(c);
  const arena = result && isFromArena(result) ? result : null;
  const effects: FixtureEffects = { injuries: [], bans: [] };
  for (const side of [0, 1] as const) {
    const club = findClub(c.world, side === 0 ? fixture.home : fixture.away);
    if (!club) continue;
    const { abbr } = club;
    c.clubs[abbr]!.last = c.date;
    const match = {
      id,
      regular: !isPlayoff(fixture),
      lines: arena ? arenaLines(arena, abbr) : simLines(c, { ...fixture, id }, side, R),
      hurt: arena?.injuries.filter(({ team }) => team === abbr).map(({ name }) => name),
    };
    applyTo(c, club, match, effects);
  }
  return effects;
}
