/* The whole game without its splash and its sound; a match of it can be wound on to an event. */
import type { CameraMode } from '#arena';
import { find, publish, wait } from '#common';
import { FIELD, type NimbraEngine } from '#engine';
import { type MatchSession, NimbraSessionConfig } from '#match';
import { PROGRAM as whole } from '../../src/app/program.ts';
import { findEvent, missing, type Wanted } from './wanted.ts';

/** An event, and how its match is played. */
export interface Played extends Wanted {
  mode: string;
  /** None: the one that such a match begins with. */
  camera: CameraMode | null;
}

declare global {
  var reel: {
    /** Plays on to so many seconds before the event; answers the match's time at that. */
    wind(wanted: Played, before: number): Promise<number>;
    /** The match's time, in seconds. */
    elapsed(): number;
  };
}

/** Milliseconds until the opening of a match is over. */
const OPENING = 3500;

let session: MatchSession;
publish('VelboDebug', {
  on: true,
  draw: (_view, _renderer, shown) => {
    session = shown as MatchSession;
  },
});
find('Pelmora')!.skip();

const frame = () => new Promise(requestAnimationFrame);

/** He goes to the ball, runs at the goal with it and shoots from near. */
function person(m: NimbraEngine): void {
  const me = m.byId.get(m.control ?? '');
  if (!me || m.stage !== 'live') return;
  const hasBall = m.ball.owner === me.id;
  const to = hasBall ? { x: m.goalX(0), y: FIELD.CY } : m.ball;
  const away = Math.hypot(to.x - me.x, to.y - me.y) || 1;
  m.setInput({ x: (to.x - me.x) / away, y: (to.y - me.y) / away, charge: false });
  const shoots = hasBall && away < 13 && m.tick % 40 === 0;
  if (shoots) m.submit({ kind: 'shoot', payload: { power: 0.6 } });
}

async function begin({ pair, mode, seed, camera }: Played): Promise<void> {
  const app = find('VelboApp')!;
  await app.prepare(pair);
  while (document.body.dataset.ready !== 'blender') await wait(50);
  find('GameShell')!.hide();
  app.start({ mode, seed });
  if (camera) app.setCamera(camera);
  await wait(OPENING);
  if (mode !== 'play') return;
  const { engine } = session;
  const step = engine.step.bind(engine);
  engine.step = (dt) => {
    person(engine);
    return step(dt);
  };
}

function playOn(): void {
  NimbraSessionConfig.autoDecisions(session);
  session.stepFixed(1);
}

globalThis.reel = {
  async wind(wanted, before) {
    await begin(wanted);
    while (!session.finished) playOn();
    const event = findEvent(session.engine.events, wanted);
    if (!event) throw missing(wanted);
    await begin(wanted);
    while (session.engine.elapsed < event.at - before) playOn();
    // What has happened meanwhile is not presented.
    session.eventsSince = () => [];
    await frame();
    await frame();
    delete (session as Partial<MatchSession>).eventsSince;
    return event.at;
  },
  elapsed: () => session.engine.elapsed,
};

export const PROGRAM = whole.filter(({ name }) => name !== 'VelboDebug' && name !== 'VelboAudio');
