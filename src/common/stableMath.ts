import { clamp } from './numbers.ts';

/**
 * What `Math` may answer a last digit differently in each browser: enough for the same match to go
 * another way. Built of what is exact everywhere: + - * / and square roots. The series are written
 * out because every step of a match needs them.
 */

const QUARTER = Math.PI / 2;
/** What `Math.PI / 2` and `Math.LN2` lack. */
const QUARTER_REST = 6.123233995736766e-17;
const LN2_REST = 2.3190468138462996e-17;
/** Powers of e beyond this are 0 or infinite. */
const LARGEST = 750;

/** Of an angle up to an eighth of a turn; `q`: its square. */
// biome-ignore format: a series reads as one line
const sinNear = (x: number, q: number): number =>
  x * (1 - q * (1 / 6 - q * (1 / 120 - q * (1 / 5040 - q * (1 / 362880 - q * (1 / 39916800 -
  q * (1 / 6227020800 - q * (1 / 1307674368000))))))));
// biome-ignore format: a series reads as one line
const cosNear = (q: number): number =>
  1 - q * (1 / 2 - q * (1 / 24 - q * (1 / 720 - q * (1 / 40320 - q * (1 / 3628800 -
  q * (1 / 479001600 - q * (1 / 87178291200 - q * (1 / 20922789888000))))))));

/** For angles up to some thousand turns. */
export function sin(angle: number): number {
  const quarters = Math.round(angle / QUARTER);
  const rest = angle - quarters * QUARTER - quarters * QUARTER_REST;
  const q = rest * rest;
  const part = quarters & 1 ? cosNear(q) : sinNear(rest, q);
  return quarters & 2 ? -part : part;
}

export const cos = (angle: number): number => sin(QUARTER - Math.abs(angle));

/** Of a slope up to 1: halving its angle twice makes the series short. */
function atan(slope: number): number {
  const half = slope / (1 + Math.sqrt(1 + slope * slope));
  const x = half / (1 + Math.sqrt(1 + half * half));
  const q = x * x;
  // biome-ignore format: a series reads as one line
  return 4 * x * (1 - q * (1 / 3 - q * (1 / 5 - q * (1 / 7 - q * (1 / 9 - q * (1 / 11 -
    q * (1 / 13 - q * (1 / 15 - q * (1 / 17 - q * (1 / 19 - q * (1 / 21)))))))))));
}

export function atan2(y: number, x: number): number {
  const up = Math.abs(y);
  const aside = Math.abs(x);
  if (up === 0 && aside === 0) return 0;
  const steep = up > aside ? QUARTER - atan(aside / up) : atan(up / aside);
  const angle = x < 0 ? Math.PI - steep : steep;
  return y < 0 ? -angle : angle;
}

export const acos = (x: number): number => atan2(Math.sqrt(1 - x * x), x);

export function exp(power: number): number {
  const wanted = clamp(power, -LARGEST, LARGEST);
  let doublings = Math.round(wanted / Math.LN2);
  const x = wanted - doublings * Math.LN2 - doublings * LN2_REST;
  // biome-ignore format: a series reads as one line
  let result = 1 + x * (1 + x * (1 / 2 + x * (1 / 6 + x * (1 / 24 + x * (1 / 120 + x * (1 / 720 +
    x * (1 / 5040 + x * (1 / 40320 + x * (1 / 362880 + x * (1 / 3628800 + x * (1 / 39916800 +
    x * (1 / 479001600 + x * (1 / 6227020800)))))))))))));
  for (; doublings > 0; doublings--) result *= 2;
  for (; doublings < 0; doublings++) result /= 2;
  return result;
}

/** For finite numbers above 0. */
export function log(x: number): number {
  let doublings = 0;
  let rest = x;
  for (; rest > Math.SQRT2; rest /= 2) doublings++;
  for (; rest < Math.SQRT1_2; rest *= 2) doublings--;
  const share = (rest - 1) / (rest + 1);
  const q = share * share;
  // biome-ignore format: a series reads as one line
  const series = 1 + q * (1 / 3 + q * (1 / 5 + q * (1 / 7 + q * (1 / 9 + q * (1 / 11 +
    q * (1 / 13 + q * (1 / 15 + q * (1 / 17 + q * (1 / 19 + q * (1 / 21))))))))));
  return doublings * Math.LN2 + 2 * share * series;
}
