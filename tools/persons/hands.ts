import type { CommandKind, Payload, Point } from '#engine';
import { ORDERS, type OrderName } from '../../src/match/input/controlTables.ts';
import type { MatchSession } from '../../src/match/session/matchSession.ts';
import type { Sight } from './sight.ts';

/** What a person does at every look. */
export type Habit = (sight: Sight, hands: Hands) => void;

/** Seconds from one press of a button to the next. */
const THUMB = 0.25;
/** Seconds that a full charge takes. */
const FULL_CHARGE = 1.18;

/** A person's hands on the match screen's controls: the stick, and one button at a time. */
export class Hands {
  readonly #session: MatchSession;
  #stick: Point = { x: 0, y: 0 };
  #rest = 0;
  /** Seconds for which the shot button stays down. */
  #charging: number | null = null;

  constructor(session: MatchSession) {
    this.#session = session;
  }

  get charging(): boolean {
    return this.#charging !== null;
  }

  get busy(): boolean {
    return this.charging || this.#rest > 0;
  }

  push(x: number, y: number): void {
    const length = Math.hypot(x, y) || 1;
    this.#stick = { x: x / length, y: y / length };
  }

  pushTo(from: Point, to: Point): void {
    this.push(to.x - from.x, to.y - from.y);
  }

  letGo(): void {
    this.#stick = { x: 0, y: 0 };
  }

  press(name: Exclude<OrderName, 'shoot'>): void {
    if (!this.busy) this.#order(name);
  }

  /** Holds the button until the shot has this power, 0 to 1. */
  shoot(power: number): void {
    if (!this.busy) this.#charging = power * FULL_CHARGE;
  }

  /** Holds the button until `strike`. */
  charge(): void {
    if (!this.busy) this.#charging = Infinity;
  }

  /** The button means something else as soon as a rival has the ball. */
  drop(): void {
    this.#charging = null;
  }

  /** Shoots with what he has charged. */
  strike(): void {
    this.#charging = 0;
  }

  /** Decides something in the coach's panel. */
  decide(kind: Extract<CommandKind, 'playCard' | 'presidentPenalty'>, payload?: Payload): void {
    this.#session.command(kind, payload);
  }

  /** A frame passes. */
  move(seconds: number): void {
    this.#rest -= seconds;
    if (this.#charging !== null) {
      this.#charging -= seconds;
      if (this.#charging <= 0) {
        this.#charging = null;
        this.#order('shoot');
      }
    }
    this.#hold();
  }

  #order(name: OrderName): void {
    this.#rest = THUMB;
    this.#hold();
    const { kind, payload } = ORDERS[name];
    this.#session.command(kind, payload);
  }

  #hold(): void {
    this.#session.setInput({ ...this.#stick, charge: this.#charging !== null });
  }
}
