import type { CommandKind, Payload } from '#engine';

/** The person's side has the ball, or not: most keys and buttons mean something else then. */
export type Context = 'bola' | 'def';

interface Order {
  kind: CommandKind;
  payload?: Payload;
  label: string;
  /** What is read out once it is carried out; the label when absent. */
  spoken?: string;
}

/** What the person can have his athlete do, by the names of the touch buttons. */
export type OrderName =
  | 'shoot'
  | 'pass'
  | 'dribble'
  | 'sprint'
  | 'cut'
  | 'feint'
  | 'slide'
  | 'press'
  | 'tackle'
  | 'switch';
export const ORDERS: Readonly<Record<OrderName, Order>> = {
  shoot: { kind: 'shoot', label: 'Chute' },
  pass: { kind: 'pass', label: 'Passe' },
  dribble: { kind: 'dribble', label: 'Arrancada' },
  sprint: { kind: 'dribble', label: 'Impulso', spoken: 'Arrancada' },
  cut: { kind: 'skill', payload: { move: 'cut' }, label: 'Corte' },
  feint: { kind: 'skill', payload: { move: 'feint' }, label: 'Finta' },
  slide: { kind: 'tackle', payload: { style: 'slide' }, label: 'Carrinho' },
  press: { kind: 'press', label: 'Pressão' },
  tackle: { kind: 'tackle', payload: { style: 'standing' }, label: 'Desarme' },
  switch: {
    kind: 'switch',
    label: 'Troca',
    spoken: 'Atleta selecionado',
  },
};

/** Buttons that are held to move, x to the right and y down the screen. */
type DirectionName = 'up' | 'left' | 'down' | 'right';
export const DIRECTIONS: Readonly<Record<DirectionName, { x: number; y: number }>> = {
  up: { x: 0, y: -1 },
  left: { x: -1, y: 0 },
  down: { x: 0, y: 1 },
  right: { x: 1, y: 0 },
};

/** What a finger can be on. */
export type Control = OrderName | DirectionName;
export const isDirection = (control: Control): control is DirectionName =>
  Object.hasOwn(DIRECTIONS, control);

/** What the game's keys do, by context, in the order in which the legend shows them. */
export const KEY_ORDERS = {
  ACTION_FEINT: { key: 'Q', bola: 'feint', def: null },
  ACTION_SWITCH: { key: 'W', bola: 'cut', def: 'switch' },
  ACTION_DRIBBLE: { key: 'A', bola: 'dribble', def: 'tackle' },
  ACTION_PASS: { key: 'S', bola: 'pass', def: 'press' },
  ACTION_SHOOT: { key: 'D', bola: 'shoot', def: 'slide' },
  ACTION_SPRINT: { key: 'Shift', bola: 'sprint', def: 'sprint' },
} as const satisfies Record<string, { key: string } & Record<Context, OrderName | null>>;
export type KeyAction = keyof typeof KEY_ORDERS;

export const isKeyAction = (action: string): action is KeyAction =>
  Object.hasOwn(KEY_ORDERS, action);

const ACTIONS = Object.keys(KEY_ORDERS) as KeyAction[];

/** The key that gives an order while the person's side has the ball, or hasn't. */
export const keyFor = (order: OrderName, context: Context): string =>
  KEY_ORDERS[ACTIONS.find((action) => KEY_ORDERS[action][context] === order)!].key;
