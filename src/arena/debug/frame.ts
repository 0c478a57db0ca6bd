import type { MatchEvent, NimbraEngine, Side } from '#engine';
import type { AthleteActor } from '../athletes/actor.ts';
import type { DrawnView } from '../base/drawnView.ts';

/** What the layers tell of. */
export interface DebugFrame {
  view: DrawnView;
  engine: NimbraEngine;
  /** New in this frame. */
  events: readonly MatchEvent[];
  /** The skinned athletes; none before their models are loaded. */
  actors: ReadonlyMap<string, AthleteActor>;
}

export const nameOf = ({ engine }: DebugFrame, id: string): string =>
  engine.byId.get(id)?.name ?? id;

export const clubOf = ({ engine }: DebugFrame, side: Side): string =>
  engine.teams[side]?.abbr ?? `time ${side}`;

/** Two decimals after a comma. */
export const f2 = (value: number | null | undefined): string =>
  Number.isFinite(value) ? value!.toFixed(2).replace('.', ',') : '-';
