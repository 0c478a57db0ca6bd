/* Names for people whom a career invents. */
export { candidate, type NumberedDraw, pick } from './choose.ts';
export { isBlocked, norm } from './compare.ts';
export { invent } from './invent.ts';
export { BLOCK, FIRST, LAST } from './lists.ts';
export { realOf } from './realPeople.ts';
