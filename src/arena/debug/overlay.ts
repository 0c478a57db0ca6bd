import type { PerspectiveCamera } from 'three';
import { drawAthletes } from './athletes.ts';
import { drawAudio } from './audio.ts';
import { drawBall } from './ball.ts';
import { Contacts } from './contacts.ts';
import { drawFeet } from './feet.ts';
import { Flow } from './flow.ts';
import type { DebugFrame } from './frame.ts';
import { drawFreeKick } from './freeKick.ts';
import { drawKeepers } from './keepers.ts';
import { drawPass } from './pass.ts';
import { Surface } from './surface.ts';

export class Overlay {
  private readonly surface = new Surface();
  private readonly contacts = new Contacts();
  private readonly flow = new Flow();

  /** Later layers lie on top. */
  draw(camera: PerspectiveCamera, frame: DebugFrame): void {
    const { surface, contacts, flow } = this;
    if (!surface.begin(camera)) return;
    if (frame.view.replay) {
      const notice = 'DEPURAÇÃO: reprise (estado ao vivo oculto)';
      surface.panel([notice], '#ffffff', () => ({ x: 90, y: 30 }));
      return;
    }
    contacts.note(frame);
    flow.note(frame);
    const plays = [drawKeepers, drawFreeKick, drawPass].flatMap((draw) => draw(surface, frame));
    surface.panel(plays, '#dcecff', ({ width, height }) => ({
      x: surface.width - 12 - width / 2,
      y: 150 + height,
    }));
    flow.draw(surface);
    contacts.drawLog(surface);
    drawAudio(surface, frame);
    drawAthletes(surface, frame);
    const nearest = drawFeet(surface, frame);
    contacts.drawMarks(surface);
    drawBall(surface, frame, nearest);
  }
}
