import type { ByRole, Role } from '#engine';

/** One value for a side that attacks, and one for a side that defends. */
export const byRole = <T>(of: (role: Role) => T): ByRole<T> => ({
  attack: of('attack'),
  defense: of('defense'),
});
