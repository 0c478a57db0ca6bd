export type Side = 0 | 1;

/** One value a side. */
export type Pair<T> = [T, T];

export const SIDES: readonly Side[] = [0, 1];

export const other = (side: Side): Side => (side === 0 ? 1 : 0);
