import type { EventKind, MatchEvent, Side } from '#engine';
import { clubOf, type DebugFrame, f2, nameOf } from './frame.ts';
import type { Surface } from './surface.ts';

/** Keepers who come and go, substitutions on foot, and passes that nobody receives any more. */
const SUB: Partial<Record<EventKind, string>> = {
  'sub-request': 'SUB_REQUESTED',
  'sub-window': 'SAFE_WINDOW',
  'sub-start': 'SUB_IN_PROGRESS',
  'sub-in': 'SUB_CROSSED_LINE',
  'sub-ready': 'GK_READY',
  'sub-abort': 'SUB_ABORTED',
  'sub-cancel': 'SUB_CANCELLED',
  'receive-cancel': 'RECEIVE_PASS CANCELLED',
};
const DIRECTION: Record<string, string> = { out: ' (tirar goleiro)', in: ' (trazer goleiro)' };
const LINES = 7;

/** The fields that some of those events have. */
type Change = Partial<{ dir: string; reason: string; reasons: readonly string[] }>;

function lineOf(frame: DebugFrame, event: MatchEvent): string {
  const name = (id: string | null) => (id ? nameOf(frame, id) : '-');
  if (event.kind === 'receive-cancel') {
    return `${SUB[event.kind]} reason=${event.reason} · ${name(event.player)}`;
  }
  const club = clubOf(frame, (event as { team: Side }).team);
  const { dir = '', reason, reasons = [] } = event as Change;
  const why = reasons.length > 0 ? ` · ${reasons.join(', ')}` : '';
  switch (event.kind) {
    case 'sub-window':
      return `${club} · SAFE_WINDOW = ${event.safe}${why}`;
    case 'sub-start':
      return event.dir === 'out'
        ? `${club} · GK_EXITING ${name(event.out)}`
        : `${club} · OUT_EXITING ${name(event.out)} (volta ${name(event.in)})`;
    case 'sub-ready':
      return `${club} · GK_READY ${name(event.keeper)} em ${f2(event.after)} s`;
    default:
      return `${club} · ${SUB[event.kind]}${DIRECTION[dir] ?? ''}${reason ? ` · ${reason}` : ''}${why}`;
  }
}

export class Flow {
  private readonly log: string[] = [];

  note(frame: DebugFrame): void {
    for (const event of frame.events) {
      if (!SUB[event.kind]) continue;
      const line = lineOf(frame, event);
      console.info(event.kind === 'receive-cancel' ? '[passe]' : '[troca]', line);
      this.log.push(line);
      if (this.log.length > LINES) this.log.shift();
    }
  }

  draw(surface: Surface): void {
    if (this.log.length === 0) return;
    // Right above the contacts' log.
    const foot = { x: 190, y: surface.height - 108 };
    surface.panel(['TROCA DE GOLEIRO · PASSE', ...this.log], '#a8f0b4', () => foot);
  }
}
