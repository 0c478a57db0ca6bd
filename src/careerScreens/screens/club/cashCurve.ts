import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';

/** How rich the user's club was after each day of the season on which money moved, the first day first. */
export function cashOverTime({ ledger, clubs, user, season }: CareerState): [string, number][] {
  const balance = new Map<string, number>();
  let cash = clubs[user]!.cash;
  let before = '';
  for (const { club, date, value, season: of } of ledger) {
    if (club !== user || of !== season) continue;
    if (!balance.has(date)) balance.set(date, cash);
    cash -= value;
    before = Carreira.addDays(date, -1);
  }
  if (before) balance.set(before, cash);
  return [...balance].reverse();
}

/** The same as a curve, which stands on nothing and begins with the season's first entry. */
export function cashCurve(c: CareerState): TemplateResult | typeof nothing {
  const points = cashOverTime(c);
  if (points.length < 2) return nothing;
  const first = points[0]![0];
  const days = Carreira.diffDays(first, c.date) || 1;
  const amounts = points.map(([, cash]) => cash);
  const top = Math.max(0, ...amounts);
  const height = top - Math.min(0, ...amounts) || 1;
  const x = (date: string) => (100 * Carreira.diffDays(first, date)) / days;
  const y = (cash: number) => (100 * (top - cash)) / height;
  // Money lies still between two entries.
  const line = points.map(([date, cash]) => `H${x(date)}V${y(cash)}`).join('');
  const path = `M0 ${y(amounts[0]!)}${line}H100`;
  return html`<svg class="curve" viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden="true">
    <path class="area" d="${path}V${y(0)}H0z"></path>
    <path class="line" d=${path}></path>
  </svg>`;
}
