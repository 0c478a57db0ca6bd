export { loadFonts } from './canvasFonts.ts';
