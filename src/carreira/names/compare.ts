import { plainLetters } from '#common';
import { BLOCK } from './lists.ts';

/** A name as names are compared: accents, capitals and further spaces don't count. */
export const norm = (name: string | null | undefined): string =>
  plainLetters(name ?? '')
    .replace(/\s+/g, ' ')
    .trim();

const blocked: ReadonlySet<string> = new Set(BLOCK.map(norm));

export const isBlocked = (name: string): boolean => blocked.has(norm(name));
