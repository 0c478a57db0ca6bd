export { drawIcon, icons } from './icons.ts';
