import type { SecretCardType, TeamStyle } from '../state/index.ts';

export const ZONE_IDS = undefined as unknown as readonly string[];
export const ATK_OK = undefined as unknown as readonly string[];
export const DEF_OK = undefined as unknown as readonly string[];
export const MARK_ROLES = undefined as unknown as readonly string[];
export const STYLE_OK = undefined as unknown as Readonly<
  Record<keyof TeamStyle, readonly string[]>
>;
export const SECRET_CARD_TYPES = undefined as unknown as readonly SecretCardType[];
export const CARD_ANNOUNCE = undefined as unknown as Readonly<Record<SecretCardType, string>>;
export const CARD_TARGET_SIDE = undefined as unknown as Readonly<
  Record<SecretCardType, 'own' | 'opp' | null>
>;
