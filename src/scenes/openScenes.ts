import { loadShippedHall, NimbraRenderer } from '#arena';
import { newPage, restage, type ScenesPage, show } from './page.ts';
import { news, type Play, playOn } from './play.ts';
import { eventText } from './readouts.ts';
import { loadTeams } from './teams.ts';

/** The longest that a frame moves a play on, in seconds. */
const LONGEST_MOVE = 0.1;
/** Lines that tell of the last events. */
const LINES = 7;

/** Opens the page that shows staged plays from close by: to tune contacts, saves and set pieces. */
export async function openScenes(host: HTMLElement): Promise<void> {
  const s = newPage(host);
  show(s);
  try {
    await load(s);
    s.status = 'Pronto · atletas Blender · motor MVP 04';
    startFrames(s);
  } catch (error) {
    console.error(error);
    s.status = `Falha: ${(error as Error).message}`;
  }
  show(s);
}

async function load(s: ScenesPage): Promise<void> {
  s.teams = await loadTeams();
  const { teams, players } = restage(s).scene.engine.getView();
  const canvas = s.host.querySelector('canvas')!;
  const look = { mode: s.framing, lightweight: true };
  const renderer = new NimbraRenderer(canvas, { teams, players, ...look });
  addEventListener('pagehide', () => renderer.dispose());
  // Back from another page this one would be without its renderer.
  addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
  await loadShippedHall(renderer);
  renderer.setArena('blender');
  s.renderer = renderer;
}

function startFrames(s: ScenesPage): void {
  let last = performance.now();
  let counted = { since: last, frames: 0 };
  const frame = (time: number) => {
    const seconds = Math.min(Math.max(0, time - last) / 1000, LONGEST_MOVE);
    last = time;
    draw(s, s.play!, seconds);
    counted.frames++;
    const passed = time - counted.since;
    if (passed > 1000) {
      const rate = Math.round((counted.frames * 1000) / passed);
      s.frameRate = s.play!.running ? `${rate} FPS` : 'Pausado';
      counted = { since: time, frames: 0 };
    }
    show(s);
    requestAnimationFrame(frame);
  };
  requestAnimationFrame(frame);
}

function draw(s: ScenesPage, play: Play, seconds: number): void {
  if (play.running) playOn(play, seconds * s.speed);
  const events = news(play);
  s.renderer!.render(play.scene.engine.getView(), play.unseen, events);
  play.unseen = 0;
  const lines = events.map(eventText).filter((text) => text !== null);
  s.events = [...lines.reverse(), ...s.events].slice(0, LINES);
}
