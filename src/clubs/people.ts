import * as v from 'valibot';

const person = v.object({
  clubAbbr: v.string(),
  name: v.string(),
  /** Path of the portrait below the asset root. */
  face: v.optional(v.string()),
});

const management = v.object({
  version: v.literal(2),
  presidents: v.array(person),
  coaches: v.array(person),
});
/** Presidents and coaches of the clubs (`gestao.json`). */
export type Management = v.InferOutput<typeof management>;
export const readManagement = (content: unknown): Management => v.parse(management, content);

const portraits = v.object({
  version: v.literal(1),
  /** Athlete id to image path below the asset root. */
  players: v.record(v.string(), v.string()),
});
/** The portraits table (`faces.json`). */
export type Portraits = v.InferOutput<typeof portraits>;
export const readPortraits = (content: unknown): Portraits => v.parse(portraits, content);
