/* The game's program for tests of the club selection: nothing but the selection. */
import { DATA_ROOT, readPortraits, readRegister, type TeamRow } from '#clubs';
import { AthleteCard } from '#match';
import * as TeamSelect from './index.ts';

interface Stage {
  TeamSelect: typeof TeamSelect;
  clubs: TeamRow[];
  /** What the selection told whoever opened it. */
  told: unknown[];
  /** Opens it for a match, with exits that tell. */
  openMatch(request?: Partial<TeamSelect.MatchRequest>): void;
}
declare global {
  var selection: Stage;
}

const read = async (file: string) => (await fetch(DATA_ROOT + file)).json();

async function setUp(): Promise<void> {
  const stage = document.body.appendChild(document.createElement('main'));
  stage.id = 'arena-stage';
  for (const id of ['zt-intro', 'shell']) document.getElementById(id)?.remove();
  AthleteCard.setFaces(readPortraits(await read('faces.json')));
  const clubs: TeamRow[] = readRegister(await read('teams.json')).teams;
  const told: unknown[] = [];
  const openMatch: Stage['openMatch'] = (request) =>
    TeamSelect.open({
      teams: clubs,
      current: ['R8N', 'KIV'],
      onConfirm: (chosen) => told.push(chosen),
      onCancel: () => told.push('cancel'),
      ...request,
    });
  globalThis.selection = { TeamSelect, clubs, told, openMatch };
}

export const PROGRAM = [{ name: 'TeamSelect', essential: false, setUp }];
