import { readFileSync } from 'node:fs';
import { readRegister, type TeamRow } from '#clubs';

const FILE = new URL('../../assets/public/duvessa/assets/data/teams.json', import.meta.url);

/** The ten clubs that the game ships. */
export const clubs: TeamRow[] = readRegister(JSON.parse(readFileSync(FILE, 'utf8'))).teams;

export const clubOf = (abbr: string): TeamRow => clubs.find((club) => club.abbr === abbr)!;
