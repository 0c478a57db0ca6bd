import { clamp } from './numbers.ts';

/**
 * What `Math` may answer a last digit differently in each browser: enough for the same match to go
 * another way. Built of what is exact everywhere: + - * / and square roots.
 */

const QUARTER = Math.PI / 2;
/** What `Math.PI / 2` and `Math.LN2` lack. */
const QUARTER_REST = 6.123233995736766e-17;
const LN2_REST = 2.3190468138462996e-17;
/** Powers of e beyond this are 0 or infinite. */
const LARGEST = 750;

/** The factors 1/n! of the powers from the highest down; every second one for sine and cosine. */
const EXP = series(13, 1, (n) => 1 / factorial(n));
const SIN = series(17, 2, (n) => (n % 4 === 1 ? 1 : -1) / factorial(n));
const COS = series(16, 2, (n) => (n % 4 === 0 ? 1 : -1) / factorial(n));
const ATAN = series(23, 2, (n) => (n % 4 === 1 ? 1 : -1) / n);
const LOG = series(21, 2, (n) => 2 / n);

function factorial(n: number): number {
  let product = 1;
  for (let i = 2; i <= n; i++) product *= i;
  return product;
}

function series(last: number, step: number, factor: (n: number) => number): readonly number[] {
  const factors = [];
  for (let n = last; n >= 0; n -= step) factors.push(factor(n));
  return factors;
}

function sum(factors: readonly number[], x: number): number {
  let total = 0;
  for (let i = 0; i < factors.length; i++) total = total * x + factors[i]!;
  return total;
}

/** For angles up to some thousand turns. */
export function sin(angle: number): number {
  const quarters = Math.round(angle / QUARTER);
  const rest = angle - quarters * QUARTER - quarters * QUARTER_REST;
  const part = quarters & 1 ? sum(COS, rest * rest) : rest * sum(SIN, rest * rest);
  return quarters & 2 ? -part : part;
}

export const cos = (angle: number): number => sin(QUARTER - Math.abs(angle));

/** Of a slope up to 1: halving its angle twice makes the series short. */
function atan(slope: number): number {
  const half = slope / (1 + Math.sqrt(1 + slope * slope));
  const quarter = half / (1 + Math.sqrt(1 + half * half));
  return 4 * quarter * sum(ATAN, quarter * quarter);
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
  const x = clamp(power, -LARGEST, LARGEST);
  let doublings = Math.round(x / Math.LN2);
  let result = sum(EXP, x - doublings * Math.LN2 - doublings * LN2_REST);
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
  return doublings * Math.LN2 + share * sum(LOG, share * share);
}
