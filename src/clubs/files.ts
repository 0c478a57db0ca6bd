import { DATA_ROOT } from './assets.ts';
import { type Management, type Portraits, readManagement, readPortraits } from './people.ts';
import { readRegister, type TeamRegister } from './register.ts';

/** Milliseconds after which a file counts as missing; slow lines need many for one that nobody can do without. */
const PATIENCE = { needed: 60_000, useful: 20_000 };

async function load<Content>(
  file: string,
  check: (content: unknown) => Content,
  patience = PATIENCE.useful,
): Promise<Content> {
  const response = await fetch(DATA_ROOT + file, { signal: AbortSignal.timeout(patience) });
  if (!response.ok) throw new Error(`${file}: ${response.status}`);
  return check(await response.json());
}

/** The clubs' data files. Each rejects when its file is missing or holds anything else. */
export const loadRegister = (): Promise<TeamRegister> =>
  load('teams.json', readRegister, PATIENCE.needed);
export const loadPortraits = (): Promise<Portraits> => load('faces.json', readPortraits);
export const loadManagement = (): Promise<Management> => load('gestao.json', readManagement);
