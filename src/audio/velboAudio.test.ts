import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createSound } from './createSound.ts';
import { CUES } from './files.ts';
import type { ResponseContext } from './responses/response.ts';
import { Show } from './show.fixture.ts';
import { SilentPage } from './strictAudio.fixture.ts';
import { startTrack } from './tracks/owned.ts';
import { tickOwners } from './tracks/owners.ts';

beforeEach(() => {
  // Failures are swallowed and told here.
  vi.spyOn(console, 'error');
  vi.spyOn(console, 'warn').mockReturnValue();
});
afterEach(() => {
  expect(console.error).not.toHaveBeenCalled();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const FRAME = 1 / 30;

async function begin(seed?: number, missing?: string[]) {
  const page = new SilentPage(missing);
  const show = new Show(page, seed);
  await page.read();
  const { audio } = show;
  const play = (seconds: number, options?: Parameters<Show['play']>[1]) => {
    for (let left = seconds; left > 0; left -= FRAME) show.play(FRAME, options);
  };
  /** What has sounded since the last call. */
  const heard = () => audio.trace!.splice(0);
  return { page, show, audio, play, heard };
}

/** The match is over and the arena still: whatever sounds now was made to. */
async function beginAtTheEnd() {
  const begun = await begin();
  const { show, play } = begun;
  while (show.match.stage !== 'live') show.play(FRAME);
  show.match.finished = true;
  play(4);
  return begun;
}

test.each([1, 2, 3, 4])('match %i is heard from its opening to its end', async (seed) => {
  const { page, show, audio, play, heard } = await begin(seed);
  const sounds = new Set<string>();
  let blown = Number.NEGATIVE_INFINITY;
  while (!show.match.finished) {
    show.play(FRAME);
    // Some sources have only been planned.
    expect(page.arena.sources.size).toBeLessThan(60);
    for (const { som, arquivo, t } of heard()) {
      sounds.add(som);
      if (som.startsWith('whistle')) {
        expect(t - blown).toBeGreaterThan(0.3);
        blown = t;
      }
      const shown = /^contagem:(\d)/.exec(som);
      if (shown) expect(arquivo).toBeCloseTo(CUES.cutdown.go - Number(shown[1]), 0);
    }
  }
  for (const sound of ['pass', 'kick', 'net', 'whistle', 'whistleEnd', 'gasp', 'faixa:goal']) {
    expect(sounds).toContain(sound);
  }
  play(4.2);
  audio.stopAllEventAudio();
  play(0.8);
  expect(page.arena.sounds).toEqual([]);
  play(2);
  expect(audio.debugState()).toMatchObject({ ambiencia: { duck: 1 }, eventos: [], orfas: 0 });
});

test('the countdown follows a match that lags, but never within a signal', async () => {
  const { page, play, heard } = await begin();
  const moves = () => heard().filter(({ som }) => som === 'contagem:posicionada');
  play(3.5);
  expect(moves()).toHaveLength(1);
  page.pass(0.15);
  play(0.5);
  expect(moves()).toEqual([]);
  page.pass(0.15);
  play(1);
  const [move, ...others] = moves();
  expect(others).toEqual([]);
  const signal = CUES.cutdown.beeps.findLast((beep) => beep < Number(move!.ponto))!;
  expect(Number(move!.ponto) - signal).toBeGreaterThan(0.32);
});

test('a match that is left in its pause is not heard in the next one', async () => {
  const { page, audio, play } = await beginAtTheEnd();
  audio.emit('GAME_EVENT_GOAL');
  play(0.5);
  expect(page.arena.sounds).toEqual(expect.arrayContaining(['net', 'goal']));
  play(FRAME, { paused: true });
  expect(page.arena.state).toBe('suspended');
  play(FRAME);
  expect(page.arena.sounds).toContain('goal');
  play(FRAME, { paused: true });
  audio.stopAllEventAudio();
  play(FRAME);
  expect(page.arena.sounds).toEqual([]);
});

test('the president’s scene goes on without the graph, and his music joins it again', async () => {
  const { page, show, audio, play, heard } = await begin();
  play(4);
  show.moments.push({ kind: 'president', id: 'p', time: 0 });
  play(5);
  expect(audio.trackTime('president')).toBeCloseTo(5, 0);
  page.arena.state = 'suspended';
  play(4);
  expect(audio.trackTime('president')).toBeNull();
  page.arena.state = 'running';
  play(1);
  expect(audio.trackTime('president')).toBeCloseTo(10, 0);
  expect(heard().map(({ som }) => som)).toContain('faixa-atrasada:president');
  page.arena.state = 'suspended';
  play(4);
  expect(show.moments).toEqual([]);
});

test('a ceremony that is cut off takes its planned voices along', async () => {
  const { page, show, play } = await beginAtTheEnd();
  show.moments.push({ kind: 'matchball', id: 'm', time: 0 });
  play(0.5);
  expect(page.arena.sounds).toContain('synth');
  show.moments.length = 0;
  play(0.4);
  // Its last impacts and its siren were still to come.
  for (let i = 0; i < 20; i++) {
    play(0.1);
    expect(page.arena.sounds).toEqual([]);
  }
});

test('a goal is celebrated once; shown again it is only the net', async () => {
  const { audio, heard } = await begin();
  const sounds = (context: Partial<ResponseContext>) => {
    heard();
    audio.emit('GAME_EVENT_GOAL', context);
    return heard().flatMap(({ som }) => (/^(net|faixa:goal)$/.test(som) ? [som] : []));
  };
  expect(sounds({})).toEqual(['net', 'faixa:goal']);
  expect(sounds({ replay: true })).toEqual(['net']);
  expect(sounds({ ev: { viaSetPiece: 'card-reverso' } })).toEqual(['faixa:goal']);
});

const keeper = { keeper: true } as ResponseContext['who'];
test.each<[string, Partial<ResponseContext>, string, number]>([
  ['BALL_SHOT', { ev: { speed: 13.9 } }, 'pass', 0.75],
  ['BALL_SHOT', { ev: { speed: 14 } }, 'kick', 0.69],
  ['BALL_SHOT', { ev: { speed: 40 }, g: 0.5 }, 'kick', 0.49],
  ['BALL_PASS', { ev: { speed: 10, z: 0.6 } }, 'pass', 0.52],
  ['BALL_PASS', { ev: { speed: 10, z: 0.6 }, who: keeper }, 'punt', 0.55],
  ['GAME_EVENT_SAVE', { ev: { dificil: true, catch: true } }, 'gasp', 0.65],
  ['GAME_EVENT_PRESIDENT_REACTION', { made: false }, 'gasp', 0.8],
])('%s with %o plays %s', async (event, context, som, ganho) => {
  const { audio, heard } = await begin();
  audio.emit(event, context);
  expect(heard()).toContainEqual(expect.objectContaining({ som, ganho }));
});

test('what is no number, no event or no file costs its own sound only', async () => {
  const { audio, play, heard } = await begin(1, ['post-hit-1.mp3']);
  audio.emit('BALL_TOUCH', { ev: { impulse: Number.NaN } });
  audio.emit('BALL_SHOT', { ev: { speed: Number.NaN } });
  audio.emit('GAME_EVENT_KEEPER_DIVE', { ev: { pico: Number.NaN } });
  audio.emit('constructor');
  audio.emit('GAME_EVENT_POST');
  audio.emit('GAME_EVENT_POST');
  expect(heard().map(({ som }) => som)).toEqual(expect.arrayContaining(['gasp', 'post2']));
  play(1);
});

test('a file that could not be had is asked for again before the next match', async () => {
  const missing = ['whistle-start.mp3'];
  const { page, audio } = await begin(1, missing);
  missing.pop();
  audio.stopAllEventAudio();
  await page.read();
});

test('a file that never comes holds up none behind it', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const lost = 'whistle-start.mp3';
  const page = new SilentPage([lost]);
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (address: string) =>
    address.endsWith(lost) ? new Promise(() => {}) : fetch(address),
  );
  new Show(page);
  await vi.advanceTimersByTimeAsync(15_000);
  vi.useRealTimers();
  await page.read();
});

test('the interface is heard while the arena rests, unless the sound is off', async () => {
  const { page, audio, play } = await begin();
  play(FRAME, { paused: true });
  const tapped = (cue: string) => {
    page.pass(3);
    audio.uiCue(cue);
    page.pass(0.01);
    return page.interface.sounds.length;
  };
  expect(['tap', 'ok', 'alerta', 'dia', 'temporada', 'toString'].map(tapped)).toEqual([
    1, 1, 1, 1, 6, 0,
  ]);
  audio.setEnabled(false);
  expect(tapped('tap')).toBe(0);
});

test('a hidden page is silent until it draws again', async () => {
  const { page, play } = await begin();
  play(1);
  page.document.hidden = true;
  page.document.dispatchEvent(new Event('visibilitychange'));
  expect(page.arena.state).toBe('suspended');
  play(FRAME);
  expect(page.arena.state).toBe('running');
});

test('a long sound that nobody owns is found and ended', async () => {
  const page = new SilentPage();
  const sound = createSound(true, null);
  await page.read();
  startTrack(sound, 'goal', {});
  const { match } = new Show(page);
  tickOwners(sound, match.getView());
  page.pass(0.4);
  expect(page.arena.sounds).toEqual([]);
  expect(sound.orphans).toBe(1);
  expect(console.warn).toHaveBeenCalledTimes(1);
});
