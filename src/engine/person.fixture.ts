import { generator } from '#common';
import type { NimbraEngine } from './nimbraEngine.ts';
import type { CommandKind, EngineCommand } from './state/index.ts';

type Draw = () => number;
const pick = <T>(draw: Draw, items: readonly T[]): T => items[Math.floor(draw() * items.length)]!;

/** He never leaves his athletes to the computer. */
type Order = Exclude<CommandKind, 'coach'>;

/** What goes with each kind of command: mostly sound, sometimes nonsense. */
const PAYLOADS: Record<Order, (m: NimbraEngine, draw: Draw) => Record<string, unknown>> = {
  select: (m, draw) => ({ ids: draw() < 0.5 ? m.selection?.ids : ['nobody'] }),
  skipInterval: () => ({}),
  takeKick: (_, draw) => ({ manual: draw() < 0.7 }),
  pass: () => ({}),
  shoot: (_, draw) => (draw() < 0.5 ? {} : { power: draw() }),
  dribble: () => ({}),
  switch: () => ({}),
  skill: (_, draw) => ({ move: pick(draw, ['cut', 'feint', 'constructor']) }),
  tackle: (_, draw) => ({ style: pick(draw, ['standing', 'slide', 'poke']) }),
  press: () => ({}),
  difficulty: (_, draw) => ({
    level: pick(draw, ['facil', 'medio', 'muito-dificil', '__proto__']),
  }),
  assist: (_, draw) => ({ pass: pick(draw, ['manual', 'semi', 'auto']), shot: 'auto' }),
  playCard: (m, draw) => ({
    cardId: pick(draw, m.hands[0])?.id,
    as: pick(draw, ['steal', 'penalti', 'suspensao']),
    playerId: pick(draw, m.players).id,
  }),
  presidentPenalty: (_, draw) => ({ president: pick(draw, [0, 1, 'x']) }),
  mentality: (_, draw) => ({ value: pick(draw, ['defensiva', 'ofensiva', 'equilibrada', 'x']) }),
  tacticsPatch: (m, draw) => {
    const playerId = pick(draw, m.players).id;
    return pick(draw, [
      { zone: { playerId, plan: 'withBall', zone: pick(draw, ['A1', 'M4', 'D5', 'toString']) } },
      { instr: { playerId, attack: pick(draw, ['subir', 'pivo', 'x']), defense: 'pressionar' } },
      { order: [playerId] },
      { attackWithGk: draw() < 0.5 },
      { style: { bloco: pick(draw, ['baixo', 'alto', 'x']) } },
    ]);
  },
  substitute: (m, draw) => ({ outId: pick(draw, m.players).id, inId: pick(draw, m.players).id }),
  rotationPrefs: (_, draw) => ({ mode: pick(draw, ['auto', 'aprovar', 'off']), minutes: 6 }),
  rotationAnswer: (_, draw) => ({ ok: draw() < 0.5 }),
};
const KINDS = Object.keys(PAYLOADS) as Order[];

/** A hasty person at the controls: the same seed does the same in the same match. */
export function testPerson(seed: number): (m: NimbraEngine) => void {
  const draw = generator(seed);
  return (m) => {
    if (draw() < 0.05) {
      m.setInput({ x: 2 * draw() - 1, y: 2 * draw() - 1, charge: draw() < 0.2 });
    }
    if (draw() < 0.03 || m.selection) m.submit(anyOrder(m, draw));
  };
}

/** Something that fits the moment, or doesn't. */
export function anyOrder(m: NimbraEngine, draw: Draw): EngineCommand {
  const kind = m.selection ? 'select' : pick(draw, KINDS);
  const team = draw() < 0.02 ? 1 : undefined;
  return { kind, team, payload: PAYLOADS[kind](m, draw) };
}
