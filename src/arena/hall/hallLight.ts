import { PITCH_LAMP } from '../assetContract.ts';
import type { ArenaLights } from '../base/lights.ts';
import { type Lamp, placeOf } from './lamps.ts';

/** The lamp over the centre spot, which stands for all of them. */
const middleLamp = (lamps: readonly Lamp[]): Lamp | undefined =>
  lamps.find(({ id, blenderLocation: [x, y] }) => id.startsWith(PITCH_LAMP) && x === 0 && y === 0);

/** How bright sky and key light are while nothing is presented. */
export const EVEN = { sky: 1.1, key: 2.6 };

/** Sets the lights for whoever stands in the hall; its walls and stands have theirs painted on. */
export function lightHall({ sky, key, fill }: ArenaLights, lamps: readonly Lamp[]): void {
  sky.color.set(0xe6edfa);
  sky.intensity = EVEN.sky;
  key.intensity = EVEN.key;
  const lamp = middleLamp(lamps);
  if (lamp) {
    key.position.copy(placeOf(lamp.blenderLocation));
    key.color.setRGB(...lamp.color);
    key.intensity = lamp.watts / 250;
  }
  fill.color.set(0xc6d5eb);
  fill.intensity = 0.65;
  fill.position.set(18, 12, -16);
}
