/* The whole game without its splash and its sound; its matches can be wound on to an event. */
import { find, publish } from '#common';
import type { MatchEvent, NimbraEngine } from '#engine';
import { type MatchSession, NimbraSessionConfig } from '#match';
import { PROGRAM as whole } from '../../src/app/program.ts';

/** What a match is searched for, and how it is played. */
export interface Wanted {
  /** A kind of event. */
  subject: string;
  where: Record<string, string>;
  skip: number;
  seed: number;
  pair: readonly string[] | null;
  mode: 'play' | 'coach' | 'watch';
  /** Camera; none: the mode's own. */
  camera: string | null;
}

declare global {
  var reel: {
    /** Plays on to so many seconds before the event. */
    wind(wanted: Wanted, before: number): Promise<MatchEvent>;
    /** Of the match, in seconds. */
    elapsed(): number;
  };
}

/** Engine steps in which a match must show what is searched for. */
const SEARCH = 240_000;

let session: MatchSession;
publish('VelboDebug', {
  on: true,
  draw: (_view, _renderer, shown) => {
    session = shown as MatchSession;
  },
});
find('Pelmora')!.skip();

/** He runs at the goal and shoots from near, or goes to the ball. */
function person(m: NimbraEngine): void {
  const me = m.byId.get(m.control ?? '');
  if (!me || m.stage !== 'live') return;
  const hasBall = m.ball.owner === me.id;
  const to = hasBall ? { x: m.goalX(0), y: 16 } : m.ball;
  const away = Math.hypot(to.x - me.x, to.y - me.y) || 1;
  m.setInput({ x: (to.x - me.x) / away, y: (to.y - me.y) / away, charge: false });
  if (hasBall && away < 13 && m.tick % 40 === 0)
    m.submit({ kind: 'shoot', payload: { power: 0.6 } });
}

/** Milliseconds until the opening of a match is over. */
const OPENING = 3500;

const wait = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));
const frame = () => new Promise(requestAnimationFrame);

async function begin({ pair, mode, seed, camera }: Wanted): Promise<void> {
  const app = find('VelboApp')!;
  await app.prepare(pair);
  while (document.body.dataset.ready !== 'blender') await wait(50);
  find('GameShell')!.hide();
  app.start({ mode, seed });
  if (camera) app.setCamera(camera as 'tv');
  await frame();
  await frame();
  const { engine } = session;
  if (mode === 'play') {
    const step = engine.step.bind(engine);
    engine.step = (dt) => {
      person(engine);
      return step(dt);
    };
  }
}

function playOn(): void {
  NimbraSessionConfig.autoDecisions(session);
  session.stepFixed(1);
}

globalThis.reel = {
  async wind(wanted, before) {
    await begin(wanted);
    const { subject, where, skip } = wanted;
    const fits = (event: MatchEvent) =>
      event.kind === subject &&
      Object.entries(where).every(([key, value]) => String(event[key as 'kind']) === value);
    let found: MatchEvent | undefined;
    for (let step = 0; step < SEARCH && !found && !session.finished; step++) {
      playOn();
      if (step % 60 === 0) found = session.engine.events.filter(fits)[skip];
    }
    found ??= session.engine.events.filter(fits)[skip];
    if (!found) throw new Error(`This match has no such "${subject}"; try another seed.`);
    await begin(wanted);
    await wait(OPENING);
    while (session.engine.elapsed < found.at - before) playOn();
    // What has happened meanwhile is not presented.
    session.eventsSince = () => [];
    await frame();
    await frame();
    delete (session as Partial<MatchSession>).eventsSince;
    return found;
  },
  elapsed: () => session.engine.elapsed,
};

export const PROGRAM = whole.filter(({ name }) => name !== 'VelboDebug' && name !== 'VelboAudio');
