/**
 * Lets every field of a record hold a fraction, or null, for a moment. JavaScript engines compile code
 * for the kinds of values that they have seen, and throw it away at the first new one: without this, a
 * process spends a fifth of its first match on that.
 */
export function settleFields<T extends object>(record: T): T {
  for (const key of Object.keys(record) as (keyof T)[]) {
    const value = record[key];
    record[key] = (typeof value === 'number' ? 0.5 : null) as T[keyof T];
    record[key] = value;
  }
  return record;
}
