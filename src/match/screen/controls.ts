import {
  type Context,
  type Control,
  DIRECTIONS,
  isDirection,
  ORDERS,
  type OrderName,
} from '../input/controlTables.ts';
import { InputManager } from '../input/inputManager.ts';
import { touchStick } from '../input/touchStick.ts';
import type { SessionView } from '../session/matchSession.ts';
import { isOnShow } from './afterPlay.ts';
import { speak } from './matchPage.ts';
import type { MatchScreen } from './matchScreen.ts';

/** What the person's hands do. */
export interface Controls {
  keys: InputManager;
  context: Context;
  /** What each finger is on, by its pointer's id. */
  held: Map<number, Control>;
  /** The shot key went down while the person's side had the ball. */
  shotArmed: boolean;
}

export const newControls = (): Controls => ({
  keys: new InputManager(),
  context: 'bola',
  held: new Map(),
  shotArmed: false,
});

/** Lets everything go, as if the person had. */
export function clearInput({ controls, match }: MatchScreen): void {
  controls.keys.clear();
  controls.held.clear();
  controls.shotArmed = false;
  touchStick.reset();
  match?.session.setInput({ x: 0, y: 0, charge: false });
}

/** Hands the stick, in the pitch's directions, and the shot button to the match. */
export function syncInput({ controls, match, arena }: MatchScreen): void {
  if (!match || !arena) return;
  const { keys, context, held, shotArmed } = controls;
  let { x, y } = keys.axis();
  x += touchStick.value.x;
  y += touchStick.value.y;
  let charge = shotArmed && keys.isDown('ACTION_SHOOT');
  for (const control of held.values()) {
    if (control === 'shoot') charge = true;
    if (!isDirection(control)) continue;
    x += DIRECTIONS[control].x;
    y += DIRECTIONS[control].y;
  }
  const length = Math.max(1, Math.hypot(x, y));
  const way = arena.renderer.inputToWorld(x / length, y / length);
  match.session.setInput({ ...way, charge: charge && context === 'bola' });
}

/** Gives the person's order with the stick as it is held now; the match may refuse it. */
export function giveOrder(s: MatchScreen, name: OrderName): void {
  const { match } = s;
  if (!match || match.simulating || match.session.paused || match.session.finished) return;
  if (isOnShow(s)) return;
  syncInput(s);
  const { kind, payload, label, spoken = label } = ORDERS[name];
  if (match.session.command(kind, payload).accepted) speak(s, spoken);
}

/** Fits keys and buttons to who has the ball; a shot that is being charged goes with it. */
export function followBall({ controls }: MatchScreen, view: SessionView): void {
  const owner = view.players.find(({ id }) => id === view.ball.owner);
  if (!owner) return;
  const context = owner.team === (view.userTeam ?? 0) ? 'bola' : 'def';
  if (context === controls.context) return;
  setContext(controls, context);
}

/** Also for a match that begins: the ball is everybody's then. */
export function setContext(controls: Controls, context: Context): void {
  controls.context = context;
  document.body.dataset.ctx = context;
  if (context === 'bola') return;
  controls.shotArmed = false;
  for (const [pointer, control] of controls.held) {
    if (control === 'shoot') controls.held.delete(pointer);
  }
}
