export { ASSET_ROOT, assetUrl, crestUrl, DATA_ROOT } from './assets.ts';
export { gradeOf, playerIdFor, skillOf } from './athlete.ts';
export { hexNum, kitDistance, lumaOf, rgbOf } from './colours.ts';
export { loadManagement, loadPortraits, loadRegister } from './files.ts';
export { clubColour, type KitSet, kitSetFor, matchKits } from './kits.ts';
export { clubLabel } from './label.ts';
export { athleteKey, athletesOf, byPosition, clubsOf, findClub, type Register } from './lookUp.ts';
export { type Management, type Portraits, readManagement, readPortraits } from './people.ts';
export { PORTRAIT_FRAME, portraitShirt } from './portraitShirt.ts';
export {
  type AttributeField,
  KEEPER_FIELDS,
  OUTFIELD_FIELDS,
  POSITIONS,
  type Position,
  type President,
  type RegisterFile,
  type RosterPlayer,
  readRegister,
  type TeamRegister,
  type TeamRow,
} from './register.ts';
export { type KitPattern, type UniformDescriptor, uniformOf } from './uniforms.ts';
