export { cardIconSvg } from './cardIcon.ts';
