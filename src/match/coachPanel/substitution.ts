import type { LiveMatchStats } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { type AthleteRow, athleteRow } from './athleteRows.ts';
import type { Choices } from './panel.ts';
import { refusalText, timeText } from './texts.ts';

/** Who may leave and enter, and what the next tap does. */
export interface Substitution {
  onPitch: AthleteRow[];
  bench: AthleteRow[];
  /** Both are chosen and may change now. */
  ready: boolean;
  note: string;
}

export const mayLeave = ({
  team,
  active,
  keeper,
  president,
}: SessionView['players'][number]): boolean => team === 0 && active && !keeper && !president;

export function substitution(
  view: SessionView,
  choices: Pick<Choices, 'out' | 'in'>,
  stats: LiveMatchStats | null,
): Substitution {
  const { bench, sub, subBlock } = view.coach[0];
  const row = (athlete: SessionView['players'][number]) => athleteRow(view, athlete, stats);
  const nameOf = (id: string) => view.players.find((athlete) => athlete.id === id)?.name ?? '';
  const note = () => {
    if (sub) return `Em andamento: sai ${nameOf(sub.out)}, entra ${nameOf(sub.in)}`;
    if (subBlock) return refusalText(subBlock, view);
    if (!choices.out) return 'Escolha quem sai';
    const leaves = `Sai ${nameOf(choices.out)}`;
    return choices.in
      ? `${leaves} · Entra ${nameOf(choices.in)}`
      : `${leaves} · escolha quem entra`;
  };
  return {
    onPitch: view.players.filter(mayLeave).map(row),
    bench: bench.flatMap((id) => view.players.filter((athlete) => athlete.id === id).map(row)),
    ready: !subBlock && choices.out !== null && choices.in !== null,
    note: note(),
  };
}

/** What became of the person's last change, when a kick or a new format has kept it from happening. */
export function calledOff(
  last: SessionView['coach'][0]['sub'],
  { userTeam, coach, players }: Pick<SessionView, 'userTeam' | 'coach' | 'players'>,
): string | null {
  if (!last || last.reason === 'phase-plan' || userTeam !== 0) return null;
  const came = players.some(({ id, active }) => id === last.in && active);
  if (came || coach[0].sub?.in === last.in) return null;
  return last.reason === 'manual' ? 'Troca cancelada' : 'Rodízio cancelado';
}

/** When the next rotation comes. */
export function rotationNote({ clock, coach }: Pick<SessionView, 'clock' | 'coach'>): string {
  const { mode, nextAt } = coach[0].rotation;
  if (mode === 'off') return 'desligado';
  if (nextAt !== null) return `próximo às ${timeText(nextAt)}`;
  // With seven a side, and no more so near the end.
  return clock < 300 ? 'a partir de 5:00' : '';
}
