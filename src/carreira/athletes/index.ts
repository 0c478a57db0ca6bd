/*
 * The athletes of a career: `A` to the screens. Rules that only other parts of the career need, like
 * `joinClub`, are imported from their files.
 */
export { addDays, diffDays, fmtMoney, rnd } from '../base/index.ts';
export { afterFixture, type FixtureEffects } from './aftermath.ts';
export { type AthletePreparation, arenaCareer, type VelboCareerInfo } from './arenaCareer.ts';
export { type AthleteStatus, available, status, summary } from './availability.ts';
export { bondLabel } from './bond.ts';
export { type ChemistryReading, chemistry, pairKey } from './chemistry.ts';
export {
  type ContractTerms,
  canRelease,
  expired,
  renew,
  renewals,
  renewTerms,
} from './contracts.ts';
export { arrive, type InjuryReturn, passDay, passDays } from './days.ts';
export { type InjuryNotice, injure, injuryChance } from './injuries.ts';
export { release } from './leaveClub.ts';
export { matchData, starters } from './matchDay.ts';
export { arenaLines, type MatchLine, nota } from './matchLines.ts';
export { moraleLabel, moraleMod, playerMorale, teamMorale } from './morale.ts';
export { avgOf, fresh, init } from './records.ts';
export { GRADE, RULES, TONES, type Tone, TRAITS, type TraitId } from './rules.ts';
export { closeEdition, type NewTrait, newSeason, trend } from './seasons.ts';
export { type SimulatedGame, simLines } from './simulatedLines.ts';
export { confidence, confidenceLabel, talk, talkWait } from './talks.ts';
export { playerOf, type RosteredAthlete, where } from './whereabouts.ts';
export { payroll } from './wildcards.ts';
export { askSalary, score } from './worth.ts';
