import type { DBSchema, IDBPDatabase } from 'idb';

/**
 * For work on one of the device's databases: it is opened when first needed, and anew after a failure.
 * Where it can't be had, `otherwise` is the answer.
 */
export function databaseUser<Schema extends DBSchema>(open: () => Promise<IDBPDatabase<Schema>>) {
  let database: ReturnType<typeof open> | undefined;
  return async <Result>(
    work: (database: IDBPDatabase<Schema>) => Promise<Result>,
    otherwise: Result,
  ): Promise<Result> => {
    try {
      database ??= open();
      return await work(await database);
    } catch {
      database = undefined;
      return otherwise;
    }
  };
}
