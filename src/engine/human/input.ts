import { type ControlInput, clamp, length, type Match } from '../state/index.ts';

interface RawInput {
  x?: unknown;
  y?: unknown;
  charge?: unknown;
}

const axis = (value: unknown): number => clamp(Number(value) || 0, -1, 1);

/** Takes the person's stick and shot button, whatever they hold. */
export function setInput(m: Match, input: RawInput | null | undefined): void {
  const x = axis(input?.x);
  const y = axis(input?.y);
  const n = Math.max(1, length(x, y));
  takeInput(m, { x: x / n, y: y / n, charge: Boolean(input?.charge) });
}

/** The same for a record that is within the unit disc; a change is logged as the match uses it. */
export function takeInput(m: Match, { x, y, charge }: ControlInput): void {
  const { input } = m;
  if (x === input.x && y === input.y && charge === input.charge) return;
  m.input = { x, y, charge };
  m.inputLog.push({ tick: m.tick, seq: m.seq, x, y, charge });
}
