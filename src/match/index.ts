export * as AthleteCard from './athleteCard/index.ts';
export * as TacticsPlan from './plan/index.ts';
export * as TacticsPhases from './plan/phaseEditor.ts';
export * as TacticsBoard from './plan/tacticsBoard.ts';
export type {
  MatchStartOptions,
  VelboAppEvent,
  VelboAppEvents,
} from './screen/matchScreen.ts';
export { createVelboApp, type VelboApp } from './screen/velboApp.ts';
export type { FinishResult } from './session/finishResult.ts';
export * as NimbraSessionConfig from './session/index.ts';
export {
  MatchSession,
  type PauseReason,
  type SessionAnswer,
  type SessionConfig,
  type SessionSnapshot,
  type SessionView,
} from './session/matchSession.ts';
export { createReplay } from './session/replaySession.ts';
