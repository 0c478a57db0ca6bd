import * as v from 'valibot';
import { STYLE_OK } from '#engine';
import { type PlanStyle, STYLE_IDENTITY } from './tables.ts';

/** Athletes by their names in the register, as everywhere in a plan. */
const names = v.array(v.string());
const anyNames = v.optional(names, []);
const zoneByName = v.record(v.string(), v.string());

/** Null follows the team. */
const word = v.nullish(v.string(), null);
const instruction = v.object({
  attack: word,
  defense: word,
  /** Whom he marks when `defense` is "marcar". */
  markTarget: word,
});

const styleWord = <Key extends keyof PlanStyle>(key: Key) =>
  v.fallback(v.picklist(STYLE_OK[key] as readonly PlanStyle[Key][]), STYLE_IDENTITY[key]);
const style = v.object({
  /** Empty for a style of one's own. */
  preset: styleWord('preset'),
  /** The mentality to begin with. */
  ment: styleWord('ment'),
  passe: styleWord('passe'),
  bloco: styleWord('bloco'),
  marca: styleWord('marca'),
  expressao: styleWord('expressao'),
});

const preferred = v.optional(v.object({ attack: anyNames, defense: anyNames }), {});
/** The line-up of one reduced format; who stands behind its places is the next in line. */
const formatPack = v.object({
  attack: names,
  defense: names,
  zones: v.object({ attack: zoneByName, defense: zoneByName }),
});
/** By size. */
const formatPacks = v.optional(v.record(v.string(), formatPack), {});

const entries = {
  /** A formation's id. */
  formation: v.optional(v.string(), 'equilibrado'),
  /** By the position that they fill, which need not be their own. */
  lineup: v.optional(v.object({ GOL: names, ZAG: names, MEI: names, ATA: names })),
  /** The outfield starters in the order in which they come on. */
  escalation: anyNames,
  zones: v.optional(v.object({ withBall: zoneByName, withoutBall: zoneByName }), {
    withBall: {},
    withoutBall: {},
  }),
  instructions: v.optional(v.record(v.string(), instruction), {}),
  style: v.optional(style, STYLE_IDENTITY),
  preferences: v.optional(
    v.object({
      /** Whom the reduced formats of each phase take first. */
      dice: preferred,
      matchball: preferred,
      /** The keeper joins the attack in the reduced formats. */
      attackWithGk: v.optional(v.boolean(), false),
      formats: v.optional(v.object({ dice: formatPacks, matchball: formatPacks })),
    }),
    {},
  ),
};

/** Reads a plan that may lack parts. Fields that it doesn't know are carried along. */
export const planDraft = v.looseObject(entries);

/** A plan before `normalize` has fitted it to its club. */
export type PlanDraft = v.InferOutput<v.ObjectSchema<typeof entries, undefined>>;

/** How a club plays. Plans are never changed: every edit makes a new one. */
export type GamePlan = Required<PlanDraft>;

export type Lineup = GamePlan['lineup'];
export type ZoneMap = v.InferOutput<typeof zoneByName>;
export type PlanInstruction = v.InferOutput<typeof instruction>;
export type PhaseFormatPack = v.InferOutput<typeof formatPack>;
