export { openScenes } from './openScenes.ts';
