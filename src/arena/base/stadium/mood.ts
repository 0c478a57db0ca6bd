import { MathUtils } from 'three';
import type { MatchEvent, Side, Stage } from '#engine';
import type { Stadium } from './stadium.ts';

const { damp } = MathUtils;

/** Stages in which nothing on the pitch is missed while the stands are looked at. */
const PAUSES: ReadonlySet<Stage> = new Set([
  'goal',
  'interval',
  'dice-roll',
  'dice-select',
  'matchball-select',
  'shootout-select',
  'finished',
]);
/** Rates per second at which the lights change, joy takes hold and joy wears off. */
const LIGHTS = 1.6;
const JOY = { on: 4, off: 0.6 };

/** What the stands make of the match: they cheer a goal, and lie in the dark while play is on. */
export class Mood {
  /** The side whose goal is celebrated. */
  scorers: Side | null = null;
  /** The side that scored last, and how much its supporters still cheer, 0 to 1. */
  private happy: Side = 0;
  private joy = 0;
  private light = 1;
  private time = 0;

  constructor(private readonly stadium: Stadium) {}

  /** `cut`: the picture has just jumped. */
  update(stage: Stage, events: readonly MatchEvent[], cut: boolean, dt: number): void {
    for (const event of events) {
      if (event.kind === 'goal') this.happy = this.scorers = event.team;
    }
    if (stage !== 'goal' && stage !== 'finished') this.scorers = null;
    this.time += dt;
    const cheers = this.scorers !== null;
    const rate = cheers ? JOY.on : JOY.off;
    this.joy = damp(this.joy, Number(cheers), rate, dt);
    const light = Number(PAUSES.has(stage));
    this.light = cut ? light : damp(this.light, light, LIGHTS, dt);
    this.stadium.crowd.move(this.time, this.happy, this.joy);
    this.stadium.light(this.light);
  }
}
