import { type AttributeField, KEEPER_FIELDS, OUTFIELD_FIELDS, type Position } from '#clubs';
import { createMatch } from './createMatch.ts';
import { startKickoff } from './flow/kickoff.ts';
import { setFormat, takePlaces } from './squad/formats.ts';
import {
  clamp,
  type EngineOptions,
  type EventKind,
  type EventOf,
  type Generation,
  Match,
  type MatchEvent,
  type TeamInput,
} from './state/index.ts';

/** Positions by shirt number; the first of each are the starters. */
const SQUAD: readonly [Position, starter: boolean][] = [
  ['GOL', true],
  ['ZAG', true],
  ['ZAG', true],
  ['MEI', true],
  ['MEI', true],
  ['ATA', true],
  ['ATA', true],
  ['GOL', false],
  ['ZAG', false],
  ['ZAG', false],
  ['ZAG', false],
  ['MEI', false],
  ['MEI', false],
  ['MEI', false],
  ['ATA', false],
  ['ATA', false],
];

/** What each position is a little better at. */
const STRENGTHS: Readonly<Record<Position, readonly AttributeField[]>> = {
  GOL: ['reflexoGol', 'alcanceGol'],
  ZAG: ['desarme', 'fisico'],
  MEI: ['passe', 'drible'],
  ATA: ['chute', 'velocidade'],
};

/**
 * Sixteen invented athletes, "AZU-1" to "AZU-16" for the club "AZU": 1 and 8 are keepers, 1 to 7
 * start. Their attributes lie within 0.05 of `level`, 0 to 1.
 */
export function testTeam(abbr: string, level = 0.6): TeamInput {
  const players = SQUAD.map(([pos], i) => {
    const sheet = (pos === 'GOL' ? KEEPER_FIELDS : OUTFIELD_FIELDS).map((field) => {
      const spread = STRENGTHS[pos].includes(field) ? 0.05 : -0.05;
      return [field, clamp(level + spread, 0, 1) * 20];
    });
    return {
      id: `${abbr}-${i + 1}`,
      name: `${abbr} ${i + 1}`,
      number: i + 1,
      pos,
      skill: level,
      atributos: Object.fromEntries(sheet),
    };
  });
  return {
    abbr,
    players,
    starters: players.filter((_, i) => SQUAD[i]![1]).map((p) => p.id),
  };
}

/** The same with secret cards and a president. */
export const armedTeam = (abbr: string): TeamInput => ({
  ...testTeam(abbr),
  cards: ['coringa', 'suspensao', 'penalti', 'penalti-shootout', 'penalti-reverso'],
  presidents: [{ name: 'Presidente', goals: 3, attempts: 5 }],
});

interface TestOptions extends EngineOptions {
  teams?: TeamInput[];
  generation?: Generation;
}

/** A match before its first ball, which nobody plays unless the options say so. */
export function testMatch(options: TestOptions = {}): Match {
  const m = new Match();
  const teams = options.teams ?? [testTeam('AZU'), testTeam('RUB')];
  createMatch(m, teams, { mode: 'watch', ...options }, options.generation);
  return m;
}

/** The same match at 10:00: seven a side, in open play after a kick-off by the first side. */
export function liveMatch(options: TestOptions = {}): Match {
  const m = testMatch(options);
  m.clock = 600;
  m.phase = 'normal1';
  m.firstPossession = 0;
  setFormat(m, 7, true);
  startKickoff(m, 0);
  takePlaces(m);
  m.stage = 'live';
  m.deadBall = null;
  return m;
}

/** What the log says of one kind. */
export const eventsOf = <K extends EventKind>(m: Match, kind: K) =>
  m.events.filter((event): event is MatchEvent & EventOf<K> => event.kind === kind);
