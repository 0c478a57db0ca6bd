import { DATA_ROOT } from './assets.ts';
import { type Management, type Portraits, readManagement, readPortraits } from './people.ts';
import { readRegister, type TeamRegister } from './register.ts';

async function load<Content>(file: string, check: (content: unknown) => Content): Promise<Content> {
  const response = await fetch(DATA_ROOT + file);
  if (!response.ok) throw new Error(`${file}: ${response.status}`);
  return check(await response.json());
}

/** The clubs' data files. Each rejects when its file is missing or holds anything else. */
export const loadRegister = (): Promise<TeamRegister> => load('teams.json', readRegister);
export const loadPortraits = (): Promise<Portraits> => load('faces.json', readPortraits);
export const loadManagement = (): Promise<Management> => load('gestao.json', readManagement);
