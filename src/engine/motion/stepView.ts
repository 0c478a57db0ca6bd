import type { ClaimsReading, PlayerRecord, Side, TeamClaims } from '../state/index.ts';

/** Those among whom an athlete moves. */
export interface Company {
  /** Who had the ball when the step began. */
  owner: PlayerRecord | null;
  /** Athletes on the pitch, in list order. */
  active: PlayerRecord[];
}

/** What one step of the physics reads once and shares; it stands even when the ball changes hands. */
export interface StepView extends Company {
  dt: number;
  /** Side whose athlete the person moves. */
  manualTeam: Side | null;
  /** Side that counts as having the ball: the owner's, else the last toucher's. */
  shapeTeam: Side | null;
  claims: ClaimsReading;
}

const NOBODY: TeamClaims = { defending: true, primary: null, support: null };

export const newStepView = (): StepView => ({
  dt: 0,
  owner: null,
  active: [],
  manualTeam: null,
  shapeTeam: null,
  claims: [NOBODY, NOBODY],
});

/**
 * Where one athlete wants to go in this step. The branches of the step write it in place, the last
 * writer wins; his `intent` says why.
 */
export interface Steer {
  x: number;
  y: number;
  speed: number;
  /** His top running speed in this step. */
  runTop: number;
  /** The person moves him directly. */
  manual: boolean;
  /** The person's athlete waits for a pass that is being struck to him. */
  pendingPass: boolean;
}

export const newSteer = (): Steer => ({
  x: 0,
  y: 0,
  speed: 0,
  runTop: 0,
  manual: false,
  pendingPass: false,
});
