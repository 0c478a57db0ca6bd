export type Knot = readonly [time: number, value: number];

/** Slopes that make a curve through the knots never overshoot them; `ends` fixes the outer two. */
function slopes(knots: readonly Knot[], ends?: readonly [number, number]): number[] {
  const steps = knots.slice(1).map(([t, v], i) => (v - knots[i]![1]) / (t - knots[i]![0]));
  return knots.map((_, i) => {
    if (i === 0) return ends?.[0] ?? 0;
    if (i === knots.length - 1) return ends?.[1] ?? 0;
    const [a, b] = [steps[i - 1]!, steps[i]!];
    if (a * b <= 0) return 0;
    const [before, after] = [knots[i]![0] - knots[i - 1]![0], knots[i + 1]![0] - knots[i]![0]];
    const [wa, wb] = [2 * after + before, after + 2 * before];
    return (wa + wb) / (wa / a + wb / b);
  });
}

/** A smooth curve through knots that stays between each two of them. */
export function curve(
  knots: readonly Knot[],
  ends?: readonly [number, number],
): (time: number) => number {
  const slope = slopes(knots, ends);
  return (time) => {
    const last = knots.length - 1;
    if (time <= knots[0]![0]) return knots[0]![1];
    if (time >= knots[last]![0]) return knots[last]![1];
    const next = knots.findIndex(([t]) => t > time);
    const [[t0, v0], [t1, v1]] = [knots[next - 1]!, knots[next]!];
    const span = t1 - t0;
    const u = (time - t0) / span;
    return (
      (1 + 2 * u) * (1 - u) ** 2 * v0 +
      u * (1 - u) ** 2 * span * slope[next - 1]! +
      u * u * (3 - 2 * u) * v1 +
      u * u * (u - 1) * span * slope[next]!
    );
  };
}
