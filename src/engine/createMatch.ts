/*
 * Builds the opening state of a match in place, in an order that matters. The teams are normalised
 * first, then the options are read, which sets up the random generator, and then each club adds
 * its athletes, who draw from it. Difficulty, homes, the controlled athlete, the format and the
 * opening drop follow. A training scenario comes last and moves the prepared match on to its
 * closing stage.
 */
import { randomSource, StableMath } from '#common';
import { startDrop } from './flow/kickoff.ts';
import { startMatchball } from './flow/matchball.ts';
import { startShootout } from './flow/shootout.ts';
import { normAssist } from './human/assist.ts';
import { applyDifficulty, isLevel } from './human/difficulty.ts';
import { NIMBRA } from './nimbra.ts';
import { isMentality } from './rules/mentality.ts';
import { attrsOf, hashAcaso } from './squad/attributes.ts';
import { setFormat } from './squad/formats.ts';
import { assignHomes } from './squad/homes.ts';
import { teamStyle } from './squad/plan.ts';
import {
  type AthleteSpec,
  type EngineOptions,
  firstOutfieldStarter,
  type Generation,
  type Match,
  type Mentality,
  PHASE_BOUNDARIES,
  PlayerRecord,
  random,
  type Side,
  type TeamInput,
  type TeamRecord,
} from './state/index.ts';
import { settleFields } from './state/settleFields.ts';

/** Fills a fresh match: options, clubs and athletes, and the opening drop. */
export function createMatch(
  m: Match,
  teams: readonly TeamInput[],
  options: EngineOptions = {},
  generation: Generation = NIMBRA,
): void {
  // Checked before anything is written, so a refused call leaves the match untouched.
  if (!Array.isArray(teams) || teams.length !== 2) {
    throw new Error('VelboEngine: dois times obrigatórios');
  }
  settleFields(m);
  settleFields(m.ball);
  Object.defineProperty(m, 'generation', { value: generation });
  m.version = generation.version;
  m.teamSpecs = [generation.normalizeTeam(teams[0]), generation.normalizeTeam(teams[1])];
  // Needs `teamSpecs`, which it searches for athletes with a `preparo`, and must come before
  // addClub, whose athletes draw from `m.rng`.
  readOptions(m, options);
  // Club 0 goes first: this fixes the athletes' indexes and which draw each of them gets.
  m.teams = [addClub(m, 0), addClub(m, 1)];
  applyDifficulty(m);
  assignHomes(m);
  if (m.userTeam !== null) m.control = firstOutfieldStarter(m, m.userTeam);
  setFormat(m, 2, true);
  startDrop(m, 'opening');
  if (m.training) startTraining(m, m.training);
}

function readOptions(m: Match, options: EngineOptions): void {
  // Any input becomes a whole number from 0 to 2 ** 32 - 1: 1.9 gives 1, -1 gives 4294967295 and
  // text that is no number gives 0.
  m.seed = Number(options.seed ?? m.seed) >>> 0;
  m.rng = randomSource(m.seed);
  m.mode = options.mode || 'play';
  const hasPerson = m.mode === 'play' || m.mode === 'coach';
  // The default replaces undefined only; a null that was passed in stays null, even in 'play'.
  const { userTeam = hasPerson ? 0 : null } = options;
  m.userTeam = userTeam === 0 || userTeam === 1 ? userTeam : null;
  const { rate } = options;
  // Zero, negative, infinite and NaN rates leave the match's own rate in place.
  if (rate && Number.isFinite(rate) && rate > 0) m.rate = rate;
  m.training = options.scenario || null;
  m.lesoesLigadas = options.lesoes === true;
  m.preparoLigado = m.teamSpecs.some((spec) => spec.players.some((p) => p.preparo !== null));
  if (isLevel(options.difficulty)) m.difficultyInit = options.difficulty;
  m.difficulty = m.difficultyInit;
  m.assistInit = normAssist(options.assist);
  // A copy, so that a change to `assist` leaves `assistInit` as it was read.
  m.assist = { ...m.assistInit };
}

function addClub(m: Match, team: Side): TeamRecord {
  const spec = m.teamSpecs[team];
  for (const athlete of spec.players) addAthlete(m, athlete, team);
  // Each card is copied, so changes to a hand don't reach the team's spec.
  m.hands[team] = spec.cards.map((card) => ({ ...card }));
  m.mentality[team] = openingMentality(m, team);
  return {
    id: spec.id,
    abbr: spec.abbr,
    name: spec.name,
    formation: spec.formation,
    starters: [...spec.starters],
    escalationOrder: [...spec.escalationOrder],
    players: spec.players.map((p) => p.id),
  };
}

function openingMentality(m: Match, team: Side): Mentality {
  const ment = teamStyle(m, team)?.ment;
  return isMentality(ment) ? ment : 'equilibrada';
}

function addAthlete(m: Match, spec: AthleteSpec, team: Side): void {
  const club = m.teamSpecs[team];
  // `index` is the length of the list before the push, hence the athlete's own place in it.
  // Athletes without a `preparo` get condition 1 and readiness 0.5. A draw of 0.25 makes `think`
  // 0.4.
  const p = Object.assign(settleFields(new PlayerRecord()), {
    id: spec.id,
    index: m.players.length,
    team,
    teamId: club.id,
    name: spec.name,
    number: spec.number,
    pos: spec.pos,
    gk: spec.pos === 'GOL',
    skill: spec.skill,
    attrs: attrsOf(spec),
    starter: club.starters.includes(spec.id),
    personId: spec.personId,
    apto: spec.apto,
    emRetorno: spec.emRetorno,
    cond0: spec.preparo?.cond ?? 1,
    pront: spec.preparo?.pront ?? 0.5,
    fx: team === 0 ? 1 : -1,
    think: 0.3 + 0.4 * random(m),
    limiarLesao: injuryThreshold(m.seed, spec.id),
  } satisfies Partial<PlayerRecord>);
  m.players.push(p);
  m.byId.set(p.id, p);
}

/**
 * The waiting time of an exponential process, from the match's identity: however a match is
 * stepped, the same athlete is injured at the same moment.
 */
const injuryThreshold = (seed: number, id: string): number =>
  -StableMath.log(Math.max(1e-9, hashAcaso(`${seed}|lesao|${id}`)));

/** Straight to the closing stage: the shootout, or a MatchBall at 1 : 0. */
function startTraining(m: Match, scenario: string): void {
  m.clock = PHASE_BOUNDARIES.END;
  m.half = 1;
  m.clockStarted = true;
  // Replaces the format of 2 that createMatch set for the opening drop.
  setFormat(m, 7, true);
  if (scenario === 'shootout') {
    startShootout(m);
  } else {
    // Set before startMatchball, so that it starts from the lead of side 0.
    m.score = [1, 0];
    startMatchball(m);
  }
}
