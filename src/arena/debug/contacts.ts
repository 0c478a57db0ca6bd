/*
 * Measures how far the drawn foot was from the ball whenever the engine reports a touch. Each
 * frame goes to note, which picks out the contact events and has add turn them into a fading mark,
 * a console entry and a line of the log. The drawing methods then show what has been gathered. The
 * speed before a touch is remembered from the previous call of note, so frames must arrive in
 * order and without gaps for it to be right.
 */
import { type EventKind, type MatchEvent, PARAMS } from '#engine';
import type { Side } from '../assetContract.ts';
import type { Point3 } from '../base/space.ts';
import { speedOf } from './ball.ts';
import { FOOT_LETTER, feetOf, nearestFoot } from './feet.ts';
import { type DebugFrame, f2, nameOf } from './frame.ts';
import { ballCentre } from './places.ts';
import type { Surface } from './surface.ts';

/** Events in which a foot meets the ball: their names in the console and on the panel. */
const CONTACT: Partial<Record<EventKind, readonly [tag: string, label: string]>> = {
  'dribble-touch': ['DRIBBLE_CONTACT', 'CONDUÇÃO'],
  pass: ['PASS_CONTACT', 'PASSE'],
  shot: ['SHOT_CONTACT', 'CHUTE'],
  'first-touch': ['FIRST_TOUCH_CONTACT', 'DOMÍNIO'],
};
/** Kicks from higher up are headers and throws, m. */
const HIGHEST_KICK = 0.5;
/** Milliseconds for which a mark fades. */
const LIFE = 1500;
const LINES = 6;
const COLOUR = '#ffe14d';

interface Mark {
  /** The ball's surface where it faces the foot, and the foot. */
  surface: Point3;
  foot: Point3;
  side: Side;
  /** On the page's clock. */
  at: number;
}

type Contact = MatchEvent & { player: string; x: number; y: number; z?: number; height?: number };

/**
 * The kind being a key of CONTACT is what lets add look up its names without a check for
 * undefined.
 */
const isContact = (event: MatchEvent): event is Contact =>
  event.kind in CONTACT && 'x' in event && 'player' in event;

/** Where the drawn feet were when the engine had them touch the ball. */
export class Contacts {
  private marks: Mark[] = [];
  private readonly log: string[] = [];
  /** The ball's in the frame before. */
  private speed = 0;

  note(frame: DebugFrame): void {
    for (const event of frame.events) if (isContact(event)) this.add(frame, event);
    // Set after the events are handled, because add needs the earlier frame's speed. Done first,
    // before and after would be equal.
    this.speed = speedOf(frame.view.ball);
  }

  private add(frame: DebugFrame, event: Contact): void {
    const { kind, player, x, y, z = event.height ?? 0 } = event;
    const actor = frame.actors.get(player);
    // A first touch counts at any height, since a ball may be taken down from above 0.5 m. A pass
    // at 0.6 m is dropped, as is a touch by a player with no actor in the frame.
    if (!actor || (kind !== 'first-touch' && z > HIGHEST_KICK)) return;
    const centre = ballCentre({ x, y, z });
    const near = nearestFoot(feetOf(actor), centre);
    if (!near) return;
    const { side, point: foot, distance } = near;
    const share = distance > 0 ? PARAMS.BALL_RADIUS / distance : 0;
    // Goes from the centre towards the foot by one ball radius. With both at the same point the
    // share is 0, which avoids a division by zero and leaves the mark at the centre. The clone is
    // needed because sub and the calls after it change their vector in place, and the mark keeps
    // foot as well.
    const surface = foot.clone().sub(centre).multiplyScalar(share).add(centre);
    this.marks.push({ surface, foot, side, at: performance.now() });

    const [tag, label] = CONTACT[kind]!;
    const name = nameOf(frame, player);
    // Not clamped: a negative gap tells that the drawn foot was inside the ball.
    const gap = distance - PARAMS.BALL_RADIUS;
    const [before, after] = [this.speed, speedOf(frame.view.ball)];
    console.info('[contato]', {
      tipo: tag,
      jogador: name,
      pe: FOOT_LETTER[side],
      footDistance: gap.toFixed(3),
      ballVelocityBefore: before.toFixed(2),
      ballVelocityAfter: after.toFixed(2),
      tempo: frame.view.elapsed.toFixed(2),
    });
    const speeds = `${before.toFixed(1)} → ${after.toFixed(1)}`.replaceAll('.', ',');
    this.log.push(
      `${label} · ${name} · pé ${FOOT_LETTER[side]} · ${f2(gap)} m · bola ${speeds} m/s`,
    );
    if (this.log.length > LINES) this.log.shift();
  }

  drawLog(surface: Surface): void {
    if (this.log.length === 0) return;
    const foot = { x: 170, y: surface.height - 12 };
    surface.panel(['CONTATOS PÉ ↔ BOLA', ...this.log], COLOUR, () => foot);
  }

  drawMarks(surface: Surface): void {
    const now = performance.now();
    // Expired marks are removed here, so opacity below stays above 0. A mark 750 ms old is drawn
    // at 0.5, and at 1500 ms it is gone.
    this.marks = this.marks.filter(({ at }) => now - at < LIFE);
    for (const mark of this.marks) {
      const opacity = 1 - (now - mark.at) / LIFE;
      surface.mark('cross', mark.surface, { colour: COLOUR, opacity });
      surface.line([mark.surface, mark.foot], { colour: COLOUR, opacity, dash: [2, 3] });
    }
  }
}
