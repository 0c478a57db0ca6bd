import { type DebugFrame, f2 } from './frame.ts';
import { spot } from './places.ts';
import type { Surface } from './surface.ts';

const COLOUR = '#a8f0b4';

/** A pass on its way; returns what the panel says of it. */
export function drawPass(surface: Surface, { view }: DebugFrame): string[] {
  const { pass, players } = view;
  const passer = players.find(({ id }) => id === pass?.from);
  const receiver = players.find(({ id }) => id === pass?.to);
  if (!pass || !passer || !receiver) return [];
  const stroke = { colour: COLOUR };
  const aim = spot({ x: pass.tx, y: pass.ty });
  surface.line([spot(passer), aim], { ...stroke, dash: [6, 4] });
  surface.mark('square', aim, stroke, 'PASS TARGET');
  surface.ellipse(spot(receiver), 20, 9, { ...stroke, width: 3 });
  if (pass.rp) surface.mark('circle', spot(pass.rp, pass.rp.z), stroke, 'RECEIVE POINT');
  if (pass.landing) surface.mark('cross', spot(pass.landing), { colour: '#ff8fb8' }, 'QUEDA');

  const rivals = players.filter(({ active, team }) => active && team !== receiver.team);
  const soonest = Math.min(...rivals.map(({ eta }) => eta ?? Number.POSITIVE_INFINITY));
  const late = pass.onTime ? '' : ' (atrasado)';
  return [
    `PASSE ${passer.name} → ${receiver.name} (INTENDED RECEIVER) · ETA ${f2(pass.eta)} s${late} · defensor ETA ${f2(soonest)} s`,
  ];
}
