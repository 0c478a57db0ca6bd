import type { CommandKind, Payload } from '#engine';

/** The person's side has the ball, or defends: most keys and buttons mean something else then. */
export type Context = 'bola' | 'def';

interface Order {
  kind: CommandKind;
  payload?: Payload;
  label: string;
  /** What the button is called, where the label is too short for that. */
  name?: string;
  /** What is read out once it is carried out; the label when absent. */
  spoken?: string;
}

/** What the person can have his athlete do, by the names of the touch buttons. */
export const ORDERS = {
  shoot: { kind: 'shoot', label: 'Chute', name: 'Chutar ao gol' },
  pass: { kind: 'pass', label: 'Passe', name: 'Passar a bola' },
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
    name: 'Trocar jogador',
    spoken: 'Atleta selecionado',
  },
} as const satisfies Record<string, Order>;
export type OrderName = keyof typeof ORDERS;

/** Held directions on the screen, x to the right and y down. */
export const DIRECTIONS = {
  up: { x: 0, y: -1, name: 'Mover para cima' },
  left: { x: -1, y: 0, name: 'Mover para a esquerda' },
  down: { x: 0, y: 1, name: 'Mover para baixo' },
  right: { x: 1, y: 0, name: 'Mover para a direita' },
} as const;
export type DirectionName = keyof typeof DIRECTIONS;

/** What a finger can be on. */
export type Control = OrderName | DirectionName;

export const isOrder = (control: string): control is OrderName => Object.hasOwn(ORDERS, control);
export const isDirection = (control: string): control is DirectionName =>
  Object.hasOwn(DIRECTIONS, control);

/** Actions of the keyboard: the order that each gives, by context. A shot waits for the release. */
export const KEY_ORDERS: Readonly<Record<string, Partial<Record<Context, OrderName>>>> = {
  ACTION_FEINT: { bola: 'feint' },
  ACTION_SWITCH: { bola: 'cut', def: 'switch' },
  ACTION_DRIBBLE: { bola: 'dribble', def: 'tackle' },
  ACTION_PASS: { bola: 'pass', def: 'press' },
  ACTION_SHOOT: { bola: 'shoot', def: 'slide' },
  ACTION_SPRINT: { bola: 'sprint', def: 'sprint' },
};
