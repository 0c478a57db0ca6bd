import type { Refusal } from '../base/index.ts';
import type { CareerState, Duration, Intensity, TrainingSession } from '../state/index.ts';
import { DUR, INT, isFocus, RULES } from './rules.ts';

type Slots = (TrainingSession | null)[];

const UNKNOWN: Refusal = { error: 'Sessão desconhecida' };

/** A session as somebody asks for it, or as it was stored. */
interface WantedSession {
  foco: string;
  int?: string;
  dur?: string | number;
}

/** What is unknown of it becomes usual; without a known focus there is no session. */
function readSession(wanted: WantedSession | null | undefined): TrainingSession | null {
  if (!isFocus(wanted?.foco)) return null;
  const int = wanted.int as Intensity;
  const dur = Number(wanted.dur) as Duration;
  return {
    foco: wanted.foco,
    int: INT.includes(int) ? int : 'media',
    dur: DUR.includes(dur) ? dur : 60,
  };
}

/** What the user planned for a weekday; null when he leaves it to his staff. */
export function slotsOf({ trn }: CareerState, wd: number): Slots | null {
  const planned = trn.plan[wd];
  return planned
    ? Array.from({ length: RULES.espacos }, (_, slot) => readSession(planned[slot]))
    : null;
}

export const emptySlots = (): Slots => Array<null>(RULES.espacos).fill(null);

const isIndex = (value: number, length: number): boolean =>
  Number.isInteger(value) && value >= 0 && value < length;

/** Plans one session of a weekday, or rest. */
export function setSlot(
  c: CareerState,
  wd: number,
  slot: number,
  wanted?: WantedSession | null,
): { ok: true; plan: Slots } | Refusal {
  if (!isIndex(wd, 7) || !isIndex(slot, RULES.espacos)) return { error: 'Espaço inválido' };
  const session = readSession(wanted);
  if (wanted && !session) return UNKNOWN;
  const plan = slotsOf(c, wd) ?? emptySlots();
  plan[slot] = session;
  c.trn.plan[wd] = plan;
  return { ok: true, plan };
}

/** Leaves a weekday to the staff. */
export function auto({ trn }: CareerState, wd: number): { ok: true } {
  delete trn.plan[wd];
  return { ok: true };
}

/** Gives an athlete a focus of his own, or takes it from him. */
export function setIndividual(
  { trn }: CareerState,
  nome: string,
  foco?: string | null,
): { ok: true } | Refusal {
  if (!foco) delete trn.ind[nome];
  else if (!isFocus(foco) || foco === 'recuperacao') return UNKNOWN;
  else trn.ind[nome] = foco;
  return { ok: true };
}
