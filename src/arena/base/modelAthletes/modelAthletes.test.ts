import { type Bone, Group, SkinnedMesh, Vector3 } from 'three';
import { expect, test, vi } from 'vitest';
import type { MatchEvent, MatchView, ViewPlayer } from '#engine';
import type { AthleteRig } from '../athlete/rig.ts';
import { CELLS } from '../athlete/sheet.ts';
import { newTrack } from '../athlete/track.ts';
import { BANCO_ASSENTO } from '../bench.ts';
import { ArenaScene } from '../scene.ts';
import { LAYER } from '../space.ts';
import { trocarClipe } from './animation.ts';
import { carregarGlb } from './loading.ts';
import { manOfBoxes } from './model.fixture.ts';
import { ModelAthletes } from './modelAthletes.ts';

const FRAME = 1 / 60;

/** Two sides of a keeper and two outfielders on the centre spot, and the ball beside them. */
async function sides(without?: string[]) {
  const loader = { loadAsync: async () => manOfBoxes(without) };
  const model = await carregarGlb(loader, `man without ${without}`);
  const athletes = new ModelAthletes(new ArenaScene(1), model!);
  const players = ['keeper', 'first', 'second', 'rival keeper', 'rival', 'rival 2'].map(
    (id, i) =>
      ({ id, team: i < 3 ? 0 : 1, keeper: i % 3 === 0, active: true, dive: 0 }) as ViewPlayer,
  );
  const view = { players, ball: { x: 27, y: 16, owner: null } } as unknown as MatchView;
  const rigs = new Map<string, AthleteRig>();
  for (const { id } of players) {
    const figure = { group: new Group(), pose: new SkinnedMesh(), track: newTrack() };
    rigs.set(id, {
      ...figure,
      colours: { skin: 0, hair: 0, boots: 0 },
      numberCell: CELLS.plain,
    } as unknown as AthleteRig);
  }
  const play = (seconds: number, seated = false) => {
    for (let time = 0; time < seconds; time += FRAME) {
      for (const p of players) athletes.animarGlb(rigs.get(p.id)!, p, view, FRAME, seated);
    }
  };
  const tell = (event: object) => athletes.eventoGlb(event as MatchEvent, view);
  /** What each of them does, whoever just stands left out. */
  const acts = () => {
    const shown = players.map(({ id }) => [id, athletes.athletes.get(id)!.motion.chave]);
    return Object.fromEntries(shown.filter(([, clip]) => !clip!.includes('idle')));
  };
  const bone = (id: string, name: string): Bone =>
    rigs.get(id)!.group.getObjectByName(name) as Bone;
  const placeOf = (name: string) => bone('first', name).getWorldPosition(new Vector3());
  play(FRAME);
  return { athletes, players, view, rigs, play, tell, acts, placeOf };
}

test.each([
  [{ kind: 'shot', player: 'first' }, { first: 'penalty' }],
  [{ kind: 'pass', player: 'first' }, { first: 'kick' }],
  [{ kind: 'tackle', player: 'first' }, { first: 'tackle' }],
  [{ kind: 'tackle-evaded', player: 'rival', by: 'first' }, { first: 'tackle' }],
  [{ kind: 'save', player: 'keeper' }, { keeper: 'gk_catch' }],
  [{ kind: 'interception', player: 'first' }, { first: 'receive' }],
  [{ kind: 'block', player: 'first' }, { first: 'receive' }],
  [{ kind: 'foul', player: 'first', on: 'rival' }, { rival: 'trip' }],
  [
    { kind: 'goal', team: 0, player: 'first' },
    { first: 'Man_Jump', second: 'Man_Clapping' },
  ],
  [{ kind: 'pass', player: 'nobody' }, {}],
])('%j is shown by %j', async (event, shown) => {
  const { tell, play, acts } = await sides();
  tell(event);
  play(0.2);
  expect(acts()).toEqual(shown);
  play(4);
  expect(acts()).toEqual({});
});

test('a fouled athlete gets up without standing in between', async () => {
  const { tell, play, acts } = await sides();
  tell({ kind: 'foul', player: 'rival', on: 'first' });
  const seen = new Set<string>();
  for (let time = 0; time < 2.3; time += FRAME) {
    play(FRAME);
    if (time > 0.1) seen.add(acts().first);
  }
  expect([...seen]).toEqual(['trip', 'standup']);
});

test.each([
  ['right', 20, 'gk_dive'],
  ['left', 30, 'gk_dive_m'],
])('a keeper dives to his %s, and saves without a break', async (_, x, clip) => {
  const { tell, play, acts, players, view } = await sides();
  players[0]!.dive = 0.6;
  view.ball.x = x;
  play(0.2);
  tell({ kind: 'save', player: 'keeper' });
  play(0.2);
  expect(acts()).toEqual({ keeper: clip });
});

test('whoever comes by the ball at a walk takes it with his foot, once', async () => {
  const { play, acts, view, players } = await sides();
  Object.assign(players[1]!, { vx: 1, vy: 0 });
  view.ball.owner = 'first';
  play(0.2);
  expect(acts()).toEqual({ first: 'receive' });
  play(1);
  expect(acts()).toEqual({});
});

test('a reserve sits with his feet below his knees, and stands up again', async () => {
  const { play, tell, acts, placeOf } = await sides();
  expect(placeOf('SoleL').y).toBeCloseTo(LAYER.PITCH);
  play(0.5, true);
  tell({ kind: 'pass', player: 'first' });
  play(0.2, true);
  expect(acts().first).toBe('Man_Idle');
  const [hip, knee, foot] = ['UpperLegL', 'LowerLegL', 'FootL'].map(placeOf);
  expect(hip!.y).toBeCloseTo(BANCO_ASSENTO + 0.1);
  expect(knee!.y).toBeCloseTo(hip!.y);
  expect(knee!.z).toBeGreaterThan(hip!.z + 0.3);
  expect(foot!.z).toBeCloseTo(knee!.z + 0.06);
  expect(foot!.y).toBeLessThan(knee!.y - 0.3);
  play(0.5);
  expect(placeOf('SoleL').y).toBeCloseTo(LAYER.PITCH, 1);
});

test('models that lack bones or clips do without', async () => {
  const { play, tell, acts, placeOf, rigs } = await sides(['FootL', 'kick', 'jog', 'Torso']);
  const standing = placeOf('UpperLegL').y;
  play(0.2, true);
  expect(placeOf('UpperLegL').y).toBeCloseTo(standing);
  rigs.get('first')!.track.vTela = 6;
  tell({ kind: 'pass', player: 'first' });
  play(0.2);
  expect(acts()).toEqual({ first: 'Man_Run' });
});

test('a clip can be played alone', async () => {
  const { athletes } = await sides();
  const { motion } = athletes.athletes.get('first')!;
  expect(trocarClipe(motion, 'swim', 1)).toBe(false);
  expect(trocarClipe(motion, 'jog', 1.2)).toBe(true);
  motion.mixer.update(0.3);
  const jog = motion.mixer.existingAction(motion.clips.get('jog')!)!;
  expect(jog.time).toBeCloseTo(0.36);
  expect(jog.getEffectiveWeight()).toBe(1);
  trocarClipe(motion, 'jog', 0.5);
  motion.mixer.update(0.2);
  expect(jog.time).toBeCloseTo(0.46);
});

test('a file is asked for once, and given up after eight seconds', async () => {
  vi.useFakeTimers();
  const failing = { loadAsync: vi.fn(() => Promise.reject(new Error('404'))) };
  expect(await carregarGlb(failing, 'missing')).toBeNull();
  expect(await carregarGlb(failing, 'missing')).toBeNull();
  expect(failing.loadAsync).toHaveBeenCalledOnce();
  const silent = carregarGlb({ loadAsync: () => new Promise(() => {}) }, 'silent');
  await vi.advanceTimersByTimeAsync(8000);
  expect(await silent).toBeNull();
  vi.useRealTimers();
});
