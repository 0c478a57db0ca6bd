export { FONTS, loadFonts } from './canvasFonts.ts';
export { drawIcon, icons } from './icons.ts';
export { orElse, orNothing } from './missingPicture.ts';
export { brand, credit, errorScreen, loadingScreen } from './notices.ts';
export { optionGroup } from './optionGroup.ts';
export { holdPresses } from './secondPress.ts';
