import { type Management, playerIdFor, uniformOf } from '#clubs';
import { slug } from '#common';
import { CLUBS, type Club } from './clubs.ts';
import type { Sitter } from './portraits.ts';
import type { Outfit } from './wardrobe.ts';

interface Person {
  club: Club;
  name: string;
  outfit: Outfit;
}

const ATHLETES = CLUBS.flatMap((club) =>
  Object.values(club.squad).flatMap((list) =>
    list.map(([name]): Person => ({ club, name, outfit: 'shirt' })),
  ),
);
const PRESIDENTS = CLUBS.flatMap((club) =>
  club.presidents.map(({ name }): Person => ({ club, name, outfit: 'suit' })),
);
const COACHES = CLUBS.map((club): Person => ({ club, name: club.coach, outfit: 'trackJacket' }));

/** Path of a portrait below the asset root. */
const facePath = ({ club, name }: Person): string => `assets/faces/${club.abbr}/${slug(name)}.webp`;

const managementEntry = (person: Person) => ({
  clubAbbr: person.club.abbr,
  name: person.name,
  face: facePath(person),
});

/** The content of `gestao.json`. */
export const MANAGEMENT: Management = {
  version: 2,
  presidents: PRESIDENTS.map(managementEntry),
  coaches: COACHES.map(managementEntry),
};

/** The content of `faces.json`. */
export const PORTRAITS = {
  version: 1,
  source: 'facesjs',
  players: Object.fromEntries(
    ATHLETES.map((person) => [playerIdFor(person.club.abbr, person.name), facePath(person)]),
  ),
  missing: [],
};

/** Everybody to be painted, with the path of his portrait. */
export const SITTERS: [path: string, Sitter][] = [...ATHLETES, ...PRESIDENTS, ...COACHES].map(
  (person) => {
    const { abbr } = person.club;
    const { base, accent, trim } = uniformOf(abbr, 'home');
    const id = `${abbr}|${person.name}`;
    return [facePath(person), { id, outfit: person.outfit, colours: [base, accent, trim] }];
  },
);
