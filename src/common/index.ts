export { databaseUser } from './database.ts';
export { inNativeShell, isPhone, isTouchDevice, markDevice, markFontScale } from './device.ts';
export { entriesOf, keysOf } from './keys.ts';
export { attempt, find, type ModuleName, type Modules, publish } from './modules.ts';
export { clamp, round } from './numbers.ts';
export {
  draw,
  generator,
  hashText,
  pickWeighted,
  type RandomSource,
  randomSource,
} from './random.ts';
export * as StableMath from './stableMath.ts';
export { store, type TextStore, textStore } from './store.ts';
export { isStale, takeUp } from './takenUp.ts';
export { compareTexts, counted, plainLetters, plural, slug } from './text.ts';
export { wait } from './wait.ts';
