import type { CeremonyMoment } from '#broadcast';
import { attempt } from '#common';
import type { MatchView } from '#engine';
import { autoDecisions, stepReal } from '../session/index.ts';
import type { SessionView } from '../session/matchSession.ts';
import { cheerOn, followPlay, heroNow, replayedFrame, waits } from './afterPlay.ts';
import { atRest, betweenSteps } from './between.ts';
import { followBall, syncInput } from './controls.ts';
import { endMatch } from './endMatch.ts';
import { countFrame, redraw } from './frameClock.ts';
import { moveIntoHall } from './hall.ts';
import { refreshHud } from './hud.ts';
import { aim, keepPhotos } from './matchPhotos.ts';
import { type Arena, emit, type MatchOnScreen, type MatchScreen } from './matchScreen.ts';
import { leaveBall, outcomeOf } from './outcome.ts';
import type { ReplayFrame } from './recording.ts';
import { syncSettings } from './settings.ts';

/** The most seconds that the presentation moves in a frame; the match takes all of them. */
const LONGEST_MOVE = 0.1;
/** Milliseconds between pictures behind a menu: on a slow phone one can cost a second. */
const BEHIND_MENUS = 3000;
/** Classes of the page's body while something covers the arena. */
const COVERS = ['shell-open', 'is-selecting', 'car-open'];
/** Milliseconds that the closing scene has before the result is handed over. */
const CLOSING = 4200;

export function startFrames(s: MatchScreen): void {
  stopFrames(s);
  s.clock.last = s.clock.since = performance.now();
  s.clock.frames = 0;
  redraw(s);
  askForFrame(s);
}

export const stopFrames = ({ clock }: MatchScreen): void => cancelAnimationFrame(clock.request);

function askForFrame(s: MatchScreen): void {
  s.clock.request = requestAnimationFrame((time) => frame(s, time));
}

/** After an error there is no next frame. */
function frame(s: MatchScreen, time: number): void {
  const { clock, arena } = s;
  const seconds = Math.max(0, time - clock.last) / 1000;
  clock.last = time;
  try {
    const { classList } = document.body;
    const covered = COVERS.some((cover) => classList.contains(cover));
    moveIntoHall(s, covered);
    if (arena && !rests(s, covered, time)) {
      clock.drawn = time;
      playFrame(s, arena, seconds);
      countFrame(clock, time);
    }
    askForFrame(s);
  } catch (error) {
    console.error(error);
    emit(s, 'error', error);
  }
}

function rests({ match, clock }: MatchScreen, covered: boolean, time: number): boolean {
  if (match?.simulating) return true;
  const played = match && !match.session.paused && !match.ended;
  return covered && !played && time - clock.drawn < BEHIND_MENUS;
}

/** The match moves before it is looked at, and what accompanies the picture comes after it. */
function playFrame(s: MatchScreen, arena: Arena, seconds: number): void {
  const { match } = s;
  const move = Math.min(seconds, LONGEST_MOVE);
  if (match && !match.session.paused) playOn(s, match, seconds, move);
  const scene = match ? watch(s, match) : still(arena);
  draw(s, arena, scene, move);
  accompany(s, arena, scene);
  if (!match) return;
  if (match.session.finished && !match.ended) endMatch(s, match, CLOSING);
  if (match.mode === 'play') {
    followBall(s, scene.live.view);
    syncSettings(s, match, scene.live.view);
  }
  refreshHud(s, match, scene.live.view, scene.moment);
}

function playOn(s: MatchScreen, match: MatchOnScreen, seconds: number, move: number): void {
  s.direction.advance(move);
  cheerOn(s, match, move);
  leaveBall(match, move);
  const { session } = match;
  if (session.finished) return;
  syncInput(s);
  if (waits(s)) return;
  autoDecisions(session);
  // A slow frame must not end the pause after a goal before it has been looked at.
  stepReal(session, match.after.goal ? move : seconds);
}

/** What a frame shows. */
interface Scene {
  live: ReplayFrame;
  /** The same between two steps, or a moment of a replay. */
  drawn: ReplayFrame;
  moment: CeremonyMoment | null;
}

function still({ preview }: Arena): Scene {
  const live: ReplayFrame = { view: { ...preview.getView(), preview: true }, events: [] };
  return { live, drawn: live, moment: null };
}

function watch(s: MatchScreen, match: MatchOnScreen): Scene {
  const view = outcomeOf(match, match.session.getView());
  const live = { view, events: match.session.eventsSince(match.cursor) };
  match.cursor = view.eventCount;
  followPlay(s, match, live);
  s.direction.observe(view, live.events);
  const moment = s.direction.moment(view);
  return { live, drawn: replayedFrame(match, moment) ?? liveFrame(match, view), moment };
}

/** The match itself, and what happened since it was drawn last: a replay may have come between. */
function liveFrame(match: MatchOnScreen, view: SessionView): ReplayFrame {
  const events = match.session.eventsSince(match.drawnEvents);
  match.drawnEvents = view.eventCount;
  const hero = heroNow(match, view);
  return { view: hero ? { ...atRest(view), hero } : betweenSteps(match, view), events };
}

function draw(
  { match, direction }: MatchScreen,
  arena: Arena,
  { live, drawn, moment }: Scene,
  move: number,
): void {
  const { renderer } = arena;
  const stands = match && (live.view.paused || (!drawn.view.replay && direction.holding));
  renderer.tolvarMoment = moment;
  renderer.tolvarLiveView = live.view;
  if (match) aim(match, arena, live, moment);
  renderer.render(drawn.view as MatchView, stands ? 0 : move, drawn.events);
  if (match) keepPhotos(match, live);
}

function accompany(
  { match, direction }: MatchScreen,
  { preview, renderer, overlay }: Arena,
  { live, drawn, moment }: Scene,
): void {
  const { view } = live;
  const replay = drawn.view.replay === true;
  attempt('VelboDebug', (debug) => {
    const session = match?.session ?? preview;
    if (debug.on) debug.draw(drawn.view as MatchView, renderer, session, drawn.events);
  });
  attempt('VelboAudio', (audio) =>
    audio.update(drawn.view, drawn.events, renderer, {
      replay,
      paused: !match || view.paused,
      live: match !== null && view.stage === 'live',
      moment,
      liveEvents: live.events,
      liveView: view,
    }),
  );
  // Not the sound's to tell: it may be off.
  if (live.events.some(({ kind }) => kind === 'goal')) {
    dispatchEvent(new Event('arena-goal-pulse'));
  }
  const concealCard = direction.concealingCard;
  attempt('TolvarBroadcast', () => overlay?.update(view, moment, { concealCard }));
}
