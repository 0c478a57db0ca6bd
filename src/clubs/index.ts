export { ASSET_ROOT, assetUrl, crestUrl, DATA_ROOT } from './assets.ts';
export { playerIdFor, type Rated, skillOf } from './athlete.ts';
export { clubLabel } from './label.ts';
export { type Management, type Portraits, readManagement, readPortraits } from './people.ts';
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
