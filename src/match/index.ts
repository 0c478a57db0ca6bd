export * as AthleteCard from './athleteCard/index.ts';
export { CoachPanel } from './coachPanel/index.ts';
export { InputManager } from './input/inputManager.ts';
export { setUpMobileUI } from './input/mobileUI.ts';
export * as TacticsPlan from './plan/index.ts';
export * as TacticsPhases from './plan/phaseEditor.ts';
export * as TacticsBoard from './plan/tacticsBoard.ts';
export type {
  MatchStartOptions,
  VelboAppEvent,
} from './screen/matchScreen.ts';
export { createVelboApp, type VelboApp } from './screen/velboApp.ts';
export * as NimbraSessionConfig from './session/index.ts';
export { MatchSession } from './session/matchSession.ts';
export { createReplay } from './session/replaySession.ts';
