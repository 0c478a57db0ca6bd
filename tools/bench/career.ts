/*
 * Times the parts of a career's day on four careers that are set up once, on import: one after a
 * round, one off season, one in a window, one at its draft. The benchmarks change these careers as
 * they run, and each runs many times, so most of the work around them puts back what a run uses
 * up: squads, money, the draft's pool, the marks of processed games. The order of the set-up
 * matters, as later steps read what earlier ones left.
 */
import {
  type CareerState,
  Carreira,
  CarreiraAmbiente,
  CarreiraAtletas,
  CarreiraDraft,
  CarreiraMercado,
  CarreiraNoticias,
  CarreiraTreino,
} from '#carreira';
import { byPosition, type TeamRow } from '#clubs';
import { currentBatch, ratings, simulateBatch } from '#competition';
import { makeCareer } from '../../src/carreira/career.fixture.ts';
import { matchDays } from '../../src/carreira/core/calendar.ts';
import type { Benchmark } from './main.ts';

const { addDays, afterFixture, arrive, matchData, passDay } = CarreiraAtletas;

/** Remembers who plays for whom and answers what brings them all back. */
function keepSquads({ world }: CareerState): () => void {
  // New lists, but with the same athlete objects in them: this undoes moves between clubs, not
  // changes to an athlete himself.
  const copy = ({ roster }: Pick<TeamRow, 'roster'>) => byPosition((pos) => [...roster[pos]]);
  const squads = world.teams.map((club) => ({ club, roster: copy(club) }));
  return () => {
    // Copied once more, because the next run alters the lists it is given; handing out the saved
    // ones would spoil them for the restore after that.
    for (const squad of squads) squad.club.roster = copy(squad);
  };
}

/** A career with a round behind it, so that its athletes know each other. */
const career = makeCareer();
const R = ratings(career.world);
const [round] = career.comp.rounds;
const playRound = () => {
  for (const fixture of round!) afterFixture(career, fixture, null, { R });
};
// Has to come before playRound, which passes the results of these games on to the athletes.
simulateBatch(career.world, career.comp, { ratings: R });
playRound();
/**
 * Cloned once, here, so that the match day benchmark can hand it in without timing the copy.
 */
const register = structuredClone(career.world);

/** Another career, between two competitions: all clubs train every day. */
const offSeason = makeCareer();
offSeason.date = '2026-10-01';
const passTrainingDay = () => {
  // Athletes who have reached the top would gain nothing, and take no time.
  offSeason.trn.att = {};
  CarreiraTreino.day(offSeason, offSeason.date, matchDays(offSeason));
  passDay(offSeason, offSeason.date);
  offSeason.date = addDays(offSeason.date, 1);
  arrive(offSeason);
};

/** And one on the first day of a window, when the clubs have the most wishes. */
const window = makeCareer();
window.date = '2026-01-30';
const regroup = keepSquads(window);
const tradeForADay = () => {
  regroup();
  for (const club of window.world.teams) {
    // Money spent in earlier runs would otherwise be missing in later ones, and the clubs would
    // buy less and less.
    Object.assign(window.clubs[club.abbr]!, { cash: club.transferBudget, mor: [] });
  }
  Object.assign(window.market, { negs: [], approaches: [], moved: {}, today: null });
  return CarreiraMercado.day(window);
};
// Also the first run. Without trades the benchmark would time a market at rest and look fast.
if (tradeForADay().length < 5) throw new Error('Nobody trades');

/** One before its draft, in which the computer picks for every club. */
const drafting = makeCareer();
drafting.draft.season = 0;
drafting.date = CarreiraDraft.protectDate(drafting);
// Done while the career still has its user, whose key both calls need; the next line takes it
// away.
CarreiraDraft.protect(drafting, CarreiraDraft.suggest(drafting, drafting.user));
drafting.user = '';
drafting.date = CarreiraDraft.draftDate(drafting);
CarreiraDraft.start(drafting);
const undrafted = { ...drafting.draft };
const leaveClubs = keepSquads(drafting);
const startAgain = () => {
  leaveClubs();
  // The spread copies only the top level, so the pool gets its own copy and the picks a new list;
  // otherwise picks would eat into the saved draft.
  drafting.draft = { ...undrafted, pool: { ...undrafted.pool }, picks: [] };
};
// Until this call the running draft shares its pool with the saved one, so it has to come before
// the first pick.
startAgain();
const makePick = () => {
  // No pick is left once the draft is over; the restart then falls into this one run among many.
  if (!CarreiraDraft.current(drafting)) startAgain();
  if (CarreiraDraft.step(drafting)?.type !== 'pick') throw new Error('Nobody picks');
};

const writePaper = () => {
  // The batch still to come, as the first has been simulated above; its fixtures are for the
  // preview.
  const { fixtures, label } = currentBatch(career.comp)!;
  for (const fixture of round!) CarreiraNoticias.result(career, fixture, label);
  CarreiraNoticias.roundup(career, label, round!);
  const bench = CarreiraAmbiente.benchWatch(career);
  CarreiraNoticias.gossip(career, { bench, protest: [], classic: [] });
  return CarreiraNoticias.preview(career, fixtures, label, () => true);
};

export const benchmarks: Benchmark[] = [
  {
    name: 'draft pick',
    measures: 'a computer club takes the best of eighty athletes',
    run: makePick,
  },
  {
    name: 'draft list',
    measures: 'all whom clubs can pick, the best first',
    run: () => CarreiraDraft.ranking(drafting),
  },
  {
    name: 'market day',
    measures: 'nine computer clubs look for athletes, and most of them buy',
    run: tradeForADay,
  },
  {
    name: 'market list',
    measures: 'all whom the user could get, as he sees them',
    run: () => CarreiraMercado.board(window),
  },
  {
    name: 'day of training',
    measures: 'ten clubs train, rest and wake up on the next day',
    run: passTrainingDay,
  },
  {
    name: 'day of rest',
    measures: 'all athletes, and what the next day brings them',
    run: () => {
      career.rested = null;
      passDay(career, '');
      arrive(career);
    },
  },
  {
    name: 'clubs today',
    measures: 'a copy of the clubs, as good as years and training have made them',
    run: () => Carreira.dataOf(career),
  },
  {
    name: 'match day',
    measures: 'who may play in ten clubs and in what shape, without the copy of the register',
    run: () => matchData(career, register, 'sim'),
  },
  {
    name: 'after a round',
    measures: 'what five simulated games do to their athletes',
    run: () => {
      // Forgets which games have been dealt with, so that the same round can be applied again.
      for (const key of Object.keys(career.processed)) delete career.processed[key];
      playRound();
    },
  },
  {
    name: 'newspaper',
    measures: 'all that is written about a round and the next one',
    run: writePaper,
  },
];
