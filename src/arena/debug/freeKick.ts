import { PARAMS } from '#engine';
import { clubOf, type DebugFrame, f2 } from './frame.ts';
import { spot } from './places.ts';
import type { Surface } from './surface.ts';

const COLOUR = '#ffe14d';

/** A free kick from the whistle to the kick; returns what the panel says of it. */
export function drawFreeKick(surface: Surface, frame: DebugFrame): string[] {
  const { fk } = frame.view;
  if (!fk) return [];
  const stroke = { colour: COLOUR };
  fk.slots.forEach((slot, i) => {
    surface.mark('square', spot(slot), stroke, i === 0 ? 'BARREIRA' : '');
  });
  if (fk.gk) surface.mark('diamond', spot(fk.gk), { colour: '#7fd4ff' }, 'GK_FREE_KICK_SETUP');
  surface.mark('circle', spot(fk.runSpot), stroke, 'CORRIDA');
  const [middle, edge] = [fk.spot, { x: fk.spot.x + PARAMS.FK_DIST, y: fk.spot.y }].map((place) =>
    surface.see(spot(place)),
  );
  if (middle && edge) {
    const radius = Math.hypot(edge.x - middle.x, edge.y - middle.y);
    surface.ellipse(spot(fk.spot), radius, radius, { ...stroke, dash: [6, 6], opacity: 0.5 });
  }

  const { type, team, phase, dist, ang, context, wall, option, style, times } = fk;
  const choice = option ? ` · cobrança ${option}${style ? ` (${style})` : ''}` : '';
  const setUp = Object.entries(times).map(([name, time]) => `${name} ${f2(time)}`);
  return [
    `FALTA ${type} · ${clubOf(frame, team)} · ${phase} · ${f2(dist)} m / ${Math.round(ang)}° · ${context}`,
    `  barreira ${wall.length}${choice} · ${setUp.join(' · ')}`,
  ];
}
