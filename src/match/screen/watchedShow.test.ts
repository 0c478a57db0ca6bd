import { expect, test, vi } from 'vitest';
import { type CeremonyMoment, drawPanel, scoreboard, TolvarDirector } from '#broadcast';
import type { MatchEvent } from '#engine';
import { clubs } from '../roster.fixture.ts';
import { autoDecisions, create, stepReal } from '../session/index.ts';
import type { SessionView } from '../session/matchSession.ts';
import { newsOf } from './hudTexts.ts';
import { goalReplay, newRecording, record } from './recording.ts';

const MATCHES = 4;
const FRAME = 1 / 20;
/** Real seconds in which a match must be over, ceremonies and all. */
const LONGEST = 1800;
/** Seconds that a card lies face down. */
const FACE_DOWN = 3;

vi.stubGlobal('Path2D', class {});

/** Everything that a panel says. */
function painted(view: SessionView, moment: CeremonyMoment | null): string[] {
  const texts: string[] = [];
  const surface = new Proxy({} as CanvasRenderingContext2D, {
    get: (_, name) => (first: unknown) => {
      if (name === 'fillText') texts.push(String(first));
      return { addColorStop() {} };
    },
    set: () => true,
  });
  for (const role of ['main', 'team', 'ribbon'] as const) {
    drawPanel(surface, 1536, 256, view, moment, { role });
  }
  return texts;
}

/** What only a turned card may bring: its name, what it does and what it has done. */
const SECRETS = [
  ...['GOL DUPLO', 'SUSPENSÃO', 'JOGADOR ESTRELA', 'PÊNALTI NA MARCA', 'PÊNALTI REVERSO'],
  ...['SHOOTOUT', 'VALE 2', 'FORA POR', 'GOL ×2', '★', ' COBRA', 'VIRA ', 'ROUBA '],
];

/** Plays a match as the screen does, without one. */
function watch(seed: number) {
  const pair = [clubs[seed % 10]!.abbr, clubs[(seed + 3) % 10]!.abbr];
  const session = create(clubs, { mode: 'watch', seed, pair });
  const director = new TolvarDirector();
  director.start('opening', {});
  const recording = newRecording();
  const log: { kind: string; late: number }[] = [];
  const turned = new Set<CeremonyMoment['id']>();
  let played = 0;
  const leaks: string[] = [];
  const events: MatchEvent[] = [];
  let shown = null as { moment: CeremonyMoment; since: number } | null;
  let now = 0;
  while ((!session.finished || director.holding) && now < LONGEST) {
    now += FRAME;
    director.advance(FRAME);
    if (!director.holding) {
      autoDecisions(session);
      stepReal(session, FRAME);
    }
    const view = session.getView();
    const news = session.eventsSince(events.length);
    events.push(...news);
    director.observe(view, news);
    if (!director.holding) record(recording, view, news);
    const replay = goalReplay(recording, view, news);
    if (replay) director.start('replay', replay);

    const moment = director.moment(view);
    if (shown && moment?.id !== shown.moment.id) {
      const { moment: last, since } = shown;
      log.push({ kind: last.kind, late: now - since - last.duration });
    }
    if (!moment?.hold) shown = null;
    else shown = { moment, since: moment.id === shown?.moment.id ? shown.since : now };

    played += news.filter(({ kind }) => kind === 'secret-card').length;
    if (moment?.kind === 'card' && moment.time >= FACE_DOWN) turned.add(moment.id);
    if (turned.size === played) continue;
    const concealCard = director.concealingCard;
    const board = scoreboard(view, moment, { concealCard });
    const said = [...painted(view, moment), newsOf(view, moment, concealCard)];
    said.push(...board.teams.flatMap((side) => side.events.map(({ label }) => label)));
    for (const text of said) {
      // A goal that is shown again may have counted two.
      if (moment?.kind === 'replay' && text?.startsWith('GOL DE')) continue;
      if (SECRETS.some((secret) => text?.includes(secret))) leaks.push(text!);
    }
  }
  return { finished: session.finished, log, leaks, turned: turned.size, events };
}

test('every ceremony ends in time, and no card speaks before it is turned', () => {
  let cards = 0;
  let presidents = 0;
  for (let seed = 0; seed < MATCHES; seed++) {
    const { finished, log, leaks, turned, events } = watch(seed);
    const count = (kind: string) => log.filter((entry) => entry.kind === kind).length;
    const happened = (...kinds: string[]) =>
      events.filter(({ kind }) => kinds.includes(kind)).length;
    expect(finished, `seed ${seed}`).toBe(true);
    expect(leaks).toEqual([]);
    expect(log.filter(({ late }) => Math.abs(late) > FRAME + 1e-6)).toEqual([]);
    expect(turned).toBe(happened('secret-card'));
    expect(count('opening')).toBe(1);
    expect(count('matchball')).toBe(happened('matchball-start'));
    cards += happened('secret-card');
    presidents += count('president');
  }
  expect(cards).toBeGreaterThan(MATCHES);
  expect(presidents).toBeGreaterThan(0);
});
