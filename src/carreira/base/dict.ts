/**
 * A map by names that people choose. It has no prototype, so that an athlete may be called
 * "constructor": every map of a career is one, see `withoutPrototypes`.
 */
export const dict = <Value>(entries: Readonly<Record<string, Value>> = {}): Record<string, Value> =>
  Object.assign(Object.create(null), entries);

/** A record, and neither a list nor a single value. */
export const isMap = (content: unknown): content is Record<string, unknown> =>
  typeof content === 'object' && content !== null && !Array.isArray(content);

/** Takes the prototype from every record of a tree that came from a text, and answers the tree. */
export function withoutPrototypes<Tree>(tree: Tree): Tree {
  if (typeof tree !== 'object' || tree === null) return tree;
  for (const part of Object.values(tree)) withoutPrototypes(part);
  return Array.isArray(tree) ? tree : Object.setPrototypeOf(tree, null);
}
