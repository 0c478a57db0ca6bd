import { fmtShort } from '../base/index.ts';
import { batchDate, needsPreseason, nextUserMatch, renewalDate } from '../core/calendar.ts';
import { block, type DraftBlock, draftDate, protectDate } from '../draft/index.ts';
import { lastDay, nextWindow, openNegs, RULES, windowNow } from '../market/index.ts';
import type { CareerDate, CareerState } from '../state/index.ts';
import { next as nextTryout, stopped } from '../tryout/index.ts';
import { pendingDecisions } from './inbox/decisions.ts';
import type { Stop } from './stops.ts';

/** What the days lead to next. */
export interface NextStop {
  kind: Stop | DraftBlock['kind'] | 'resposta';
  label: string;
  date: CareerDate;
  today?: true;
  /** The user has to do something first. */
  blocked?: true;
  /** It is the draft that he has to deal with. */
  draft?: true;
}

/** What holds the days right now. */
function holding(c: CareerState): NextStop | null {
  const { date } = c;
  if (c.phase === 'fired') return { kind: 'demissao', label: 'Demitido', date };
  if (pendingDecisions(c).length > 0) {
    return { kind: 'decisao', label: 'Responda antes', date, blocked: true };
  }
  const draft = block(c);
  if (draft) return { ...draft, date, blocked: true, draft: true };
  if (!lastDay(c)) return null;
  const [first, last] = RULES.lastHours;
  const hour = c.market.hour === null ? first : c.market.hour + 1;
  const label = hour > last ? 'Fechar a janela' : `Último dia · ${hour}h`;
  return { kind: 'mercado', label, date };
}

/** All that is on the calendar; what comes first wins a day. */
function* ahead(c: CareerState): Generator<NextStop> {
  const { date: today, draft } = c;
  const on = (kind: NextStop['kind'], what: string, date: CareerDate): NextStop => {
    return { kind, label: `${what} · ${fmtShort(date)}`, date };
  };
  const match = nextUserMatch(c);
  const round = batchDate(c);
  if (match?.date === today)
    yield { kind: 'jogo', label: 'Jogar · hoje', date: today, today: true };
  else if (match) yield on('jogo', 'Jogo', match.date);
  else if (round) yield on('fase', 'Rodada', round);
  if (needsPreseason(c)) yield on('renovacao', 'Renovação', renewalDate(c));
  if (draft.stage === 'protect' && protectDate(c) > today) {
    yield on('protecao', 'Proteção', protectDate(c));
  }
  if (draft.stage === 'mercato' && draftDate(c) > today) yield on('draft', 'Draft', draftDate(c));
  const tryout = nextTryout(c);
  if (tryout === today) {
    const label = stopped(c) ? 'Simular o Try-out' : 'Try-out · hoje';
    yield { kind: 'tryout', label, date: today, today: true };
  } else if (tryout) yield on('tryout', 'Try-out', tryout);
  const open = windowNow(c);
  if (open) yield on('mercado', 'Último dia', open.close);
  const window = nextWindow(c);
  if (window) yield on('janela', `${window.label} abre`, window.open);
  for (const { status, due } of openNegs(c)) {
    if (status === 'wait' && due !== null && due > today) yield on('resposta', 'Resposta', due);
  }
}

export function nextStop(c: CareerState): NextStop {
  const held = holding(c);
  if (held) return held;
  // A match of the user's is always listed first.
  const [first] = [...ahead(c)].sort((a, b) => Number(a.date > b.date) - Number(a.date < b.date));
  return first ?? { kind: 'fase', label: 'Próxima fase', date: c.date };
}
