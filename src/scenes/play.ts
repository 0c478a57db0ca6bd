import { type EventKind, type MatchEvent, NimbraScenes, STEP, type TeamInput } from '#engine';

/** A staged play and how much of it has been shown. Times in seconds. */
export interface Play {
  scene: NimbraScenes.StagedScene;
  running: boolean;
  /** By which the engine is behind the page. */
  owed: number;
  /** Engine time since the last picture, by which athletes move on in the next one. */
  unseen: number;
  /** Events that the page has told of. */
  told: number;
}

/** Engine steps of a single picture, 1/30 s. */
const PICTURE = 4;
/** The longest that a contact is waited for, in engine steps. */
const CONTACT_WAIT = 180;
const CONTACTS: readonly EventKind[] = [
  'shot',
  'tackle',
  'tackle-missed',
  'tackle-evaded',
  'dribble-touch',
];

export const stage = (teams: readonly TeamInput[], key: NimbraScenes.SceneKey): Play => ({
  scene: NimbraScenes.create(teams, key),
  running: false,
  owed: 0,
  unseen: 0,
  told: 0,
});

/** Many small steps don't add up to a round time. */
export const isOver = ({ scene }: Play): boolean =>
  scene.engine.elapsed > scene.duration - STEP / 2;

/** Plays on for so long, at most to the end, where it stops. */
export function playOn(play: Play, seconds: number): void {
  play.owed += seconds;
  play.unseen += seconds;
  while (play.owed >= STEP && !isOver(play)) {
    play.scene.engine.step();
    play.owed -= STEP;
  }
  if (isOver(play)) play.running = false;
}

export function stepPicture(play: Play): void {
  play.running = false;
  for (let step = 0; step < PICTURE; step++) play.scene.engine.step();
  play.unseen += PICTURE * STEP;
}

/** From the beginning to the first touch of ball or opponent. */
export function seekContact({ scene: { engine } }: Play): void {
  const contact = () => engine.events.some(({ kind }) => CONTACTS.includes(kind));
  for (let step = 0; step < CONTACT_WAIT && !contact(); step++) engine.step();
}

/** What happened since the last call. */
export function news(play: Play): readonly MatchEvent[] {
  const { events } = play.scene.engine;
  const fresh = events.slice(play.told);
  play.told = events.length;
  return fresh;
}
