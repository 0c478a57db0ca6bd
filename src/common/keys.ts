/** A record's keys as its type has them: give it none that holds others besides. */
export const keysOf = <Key extends string>(record: Readonly<Partial<Record<Key, unknown>>>) =>
  Object.keys(record) as Key[];

/** The same with their values. */
export const entriesOf = <Key extends string, Value>(
  record: Readonly<Partial<Record<Key, Value>>>,
) => Object.entries(record) as [Key, Value][];
