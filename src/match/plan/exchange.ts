type Rename = (name: string) => string;

/** Puts each of two athletes in the other's place. */
export const exchange =
  (a: string, b: string): Rename =>
  (name) =>
    name === a ? b : name === b ? a : name;

export const renameKeys = <T>(table: Readonly<Record<string, T>>, rename: Rename) =>
  Object.fromEntries(Object.entries(table).map(([name, value]) => [rename(name), value]));
