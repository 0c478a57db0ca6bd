import { type MatchEvent, type MatchView, NimbraEngine, type TeamInput } from '#engine';
import type { AudioFrame } from './frame.ts';
import type { HeardMoment } from './sound.ts';
import type { SilentPage } from './strictAudio.fixture.ts';
import { VelboAudio } from './velboAudio.ts';

const POSITIONS = ['GOL', 'ZAG', 'ZAG', 'MEI', 'MEI', 'ATA', 'ATA'] as const;

const club = (abbr: string): TeamInput => ({
  abbr,
  players: [...POSITIONS, ...POSITIONS].map((pos, i) => {
    return { id: `${abbr}|${i + 1}`, name: `${abbr} ${i + 1}`, number: i + 1, pos };
  }),
  cards: ['penalti-reverso', 'gol-duplo', 'penalti', 'suspensao'],
  presidents: [{ name: 'Presidente', goals: 3, attempts: 5 }],
});

/** Seconds that each ceremony takes. */
const LENGTHS: Readonly<Record<string, number>> = {
  opening: 3.4,
  card: 7,
  president: 13.63,
  matchball: 4,
  replay: 5,
};

/** The ceremony that an event leads to. */
function momentOf(event: MatchEvent): HeardMoment | null {
  const { id, kind } = event;
  const time = 0;
  if (kind === 'goal') return { id, time, kind: 'replay' };
  if (kind === 'matchball-start') return { id, time, kind: 'matchball' };
  if (kind === 'secret-card') return { id, time, kind: 'card', cardType: event.cardType };
  const president = kind === 'set-piece-start' && event.purpose === 'president';
  return president ? { id, time, kind: 'president' } : null;
}

/** A watched match with its ceremonies and all that is heard of it, frame by frame. */
export class Show {
  readonly match: NimbraEngine;
  readonly audio = new VelboAudio();
  /** Ceremonies that wait for each other, as the match does for them. */
  readonly moments: HeardMoment[] = [{ kind: 'opening', id: 0, time: 0 }];
  private seen = 0;
  private steps = 0;

  constructor(
    private page: SilentPage,
    seed = 1,
  ) {
    this.match = new NimbraEngine([club('AZU'), club('RUB')], { mode: 'watch', rate: 10, seed });
    this.audio.unlock();
  }

  play(seconds: number, options: Partial<AudioFrame> = {}): void {
    const { match, moments } = this;
    this.page.pass(seconds);
    this.stage(seconds);
    this.steps += moments.length > 0 || match.finished ? 0 : seconds * 120;
    for (; this.steps >= 1 && !match.finished; this.steps--) match.step();
    const events = match.events.slice(this.seen);
    this.seen = match.events.length;
    moments.push(...events.map(momentOf).filter((moment) => moment !== null));
    const view = match.getView();
    const moment = moments[0] ?? diceOf(view);
    const replay = moment?.kind === 'replay';
    this.audio.update(
      view,
      replay ? [] : events,
      {},
      {
        replay,
        live: view.stage === 'live',
        moment: moment && { ...moment },
        liveEvents: events,
        ...options,
      },
    );
  }

  private stage(seconds: number): void {
    const [moment] = this.moments;
    if (!moment) return;
    const heard = moment.kind === 'president' ? this.audio.trackTime('president') : null;
    moment.time = heard ?? moment.time + seconds;
    if (moment.time >= LENGTHS[moment.kind]!) this.moments.shift();
  }
}

const diceOf = ({ stage, timer, diceValue: value }: MatchView): HeardMoment | null =>
  stage === 'dice-roll' ? { kind: 'dice', id: 'dice', time: 8 - timer, value } : null;
