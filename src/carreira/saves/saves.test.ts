import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { findClub } from '#clubs';
import { quickMatch, UNCREDITED } from '#competition';
import { leaveClub } from '../athletes/leaveClub.ts';
import { wildcardsOf } from '../athletes/wildcards.ts';
import { makeCareer } from '../career.fixture.ts';
import { afterUserMatch, answer, nextUserMatch } from '../career.ts';
import { note } from '../core/journals.ts';
import { renewalStage } from '../days/inbox/renewals.ts';
import { copySave, deleteSave, isOvertaken, KEY, load, save, saveSlots } from './saves.ts';

const texts = new Map<string, string>();
/** Characters that the device holds. */
let room = Number.POSITIVE_INFINITY;

beforeEach(() => {
  texts.clear();
  room = Number.POSITIVE_INFINITY;
  const device = {
    getItem: (key: string) => texts.get(key) ?? null,
    removeItem: (key: string) => texts.delete(key),
    setItem(key: string, text: string) {
      const others = [...texts].reduce((sum, [k, t]) => sum + (k === key ? 0 : t.length), 0);
      if (others + text.length > room) throw new Error('quota');
      texts.set(key, text);
    },
  };
  // Its texts are its properties.
  const ownKeys = () => [...texts.keys()];
  const getOwnPropertyDescriptor = () => ({ enumerable: true, configurable: true });
  vi.stubGlobal('localStorage', new Proxy(device, { ownKeys, getOwnPropertyDescriptor }));
});
afterEach(() => vi.unstubAllGlobals());

test('a career comes back from its slot as it was, and keeps it', () => {
  const career = makeCareer();
  expect(save(career)).toBe(true);
  const id = career.saveId!;
  const text = JSON.stringify(career);
  expect(JSON.stringify(load())).toBe(text);
  career.date = '2026-03-01';
  save(career);
  expect(saveSlots()).toMatchObject([{ id, user: 'KIV', date: '2026-03-01', name: 'Kivora' }]);
});

test('a contract that has waited since an earlier version offers what the athlete accepts', () => {
  const career = makeCareer();
  const club = findClub(career.world, career.user)!;
  const [one, ...others] = wildcardsOf(club);
  for (const other of others) Object.assign(other, { contractSeasons: 2, salary: 37_000 });
  Object.assign(one!, { contractSeasons: 0, salary: 0 });
  renewalStage(career);
  const [asked] = career.inbox;
  const { minimo: _, ...before } = asked!.data!;
  const renew = { id: 'renew', label: 'Renovar: R$ 0 mil por 3 temporadas' };
  Object.assign(asked!, { data: before, options: [renew, { id: 'release', label: 'Liberar' }] });
  save(career);
  const [again] = load()!.inbox;
  expect(again!.options!.map(({ label }) => label)).not.toContain(renew.label);
  expect(answer(load()!, again!.id, again!.options![0]!.id)).not.toBeNull();
});

test('what was left unread in an earlier season is not new again', () => {
  const career = makeCareer();
  career.preDone = { 1: true };
  for (const date of ['2025-06-01', '2026-02-15']) {
    career.date = date;
    note(career, 'medico', date, '', { important: true });
  }
  save(career);
  expect(load()!.inbox.map(({ read }) => read)).toEqual([false, true]);
});

test('messages of an earlier version are over, too, when their athlete leaves', () => {
  const career = makeCareer();
  const { nome } = findClub(career.world, career.user)!.roster.ATA[0]!;
  note(career, 'medico', `${nome} está fora por lesão`, '');
  save(career);
  const restored = load()!;
  expect(restored.inbox[0]!.read).toBe(false);
  leaveClub(restored, restored.user, nome);
  expect(restored.inbox[0]!.read).toBe(true);
});

test('a career opens again whatever goals its last match had', () => {
  const career = makeCareer();
  career.date = '2026-02-16';
  const { fixture, opp } = nextUserMatch(career)!;
  afterUserMatch(career, fixture.id, quickMatch(career.world, career.user, opp, { seed: 1 }));
  const { timeline } = career.lastMatch!.mc;
  const [goal] = timeline;
  timeline.push(...UNCREDITED.map((how) => ({ ...goal!, how })));
  save(career);
  expect(load()?.lastMatch).toEqual(career.lastMatch);
});

test('a device that is full in the middle of a save keeps the last good one, byte for byte', () => {
  const career = makeCareer();
  save(career);
  const before = new Map(texts);
  const size = [...texts.values()].reduce((sum, text) => sum + text.length, 0);
  career.date = '2026-03-01';
  // Room for the career, then none for the longer index.
  career.saveName = 'Um nome que o índice não comporta';
  career.news = [];
  for (const missing of [5000, 20]) {
    room = size - missing;
    expect(save(career)).toBe(false);
    expect(texts).toEqual(before);
  }
});

test('a career gets the parts that it lacks, but no draft in a season that has begun', () => {
  const career = makeCareer();
  const stages = [false, true].map((begun) => {
    if (begun) career.date = '2026-02-16';
    save(career);
    const key = `${KEY}.slot.${career.saveId}`;
    const { draft, trn, amb, market, chem, free, archive, ...rest } = JSON.parse(texts.get(key)!);
    texts.set(key, JSON.stringify({ ...rest, date: begun ? '2026-02-16' : '2026-02-01' }));
    const loaded = load()!;
    expect(Object.keys(loaded)).toEqual(expect.arrayContaining(Object.keys(career)));
    return loaded.draft.stage;
  });
  expect(stages).toEqual(['protect', 'done']);
});

test('copies are careers of their own, and the newest takes over from a deleted one', () => {
  const career = makeCareer();
  save(career);
  const copy = copySave(career.saveId!)!;
  expect(copy.saveName).toBe('Kivora · cópia');
  expect(saveSlots().map(({ id }) => id)).toEqual([copy.saveId, career.saveId]);
  expect([deleteSave(copy.saveId!), deleteSave('nobody')]).toEqual([true, false]);
  expect(load()?.saveId).toBe(career.saveId);
});

test('a career that lay alone moves into a slot, and goes with it', () => {
  texts.set(KEY, JSON.stringify(makeCareer()));
  const [slot] = saveSlots();
  expect(texts.has(KEY)).toBe(true);
  deleteSave(slot!.id);
  expect([texts.has(KEY), saveSlots()]).toEqual([false, []]);
});

test('damaged slots are listed, can be deleted, and open nothing', () => {
  const career = makeCareer();
  save(career);
  const slot = `${KEY}.slot.${career.saveId}`;
  const good = JSON.parse(texts.get(slot)!);
  const [nome] = Object.keys(good.ath) as [string];
  const changes = [
    ...[{ v: 1 }, { comp: {} }, { clubs: {} }, { inbox: null }, { user: 'constructor' }],
    ...[{ ath: { [nome]: {} } }, { ath: { [nome]: { ...good.ath[nome], cond: '90' } } }],
    ...[{ trn: { nota: { [nome]: 'x' } } }, { date: 'amanhã' }],
  ];
  for (const damaged of [
    texts.get(slot)!.slice(0, 5000),
    ...changes.map((change) => JSON.stringify({ ...good, ...change })),
  ]) {
    texts.set(slot, damaged);
    expect(load(career.saveId), damaged.slice(-80)).toBeNull();
    expect(saveSlots()).toHaveLength(1);
  }
  texts.set(`${KEY}.slots`, JSON.stringify([{ id: career.saveId }, 7, { id: 5 }]));
  expect(saveSlots()).toMatchObject([{ id: career.saveId, date: '' }]);
  expect(deleteSave(career.saveId!)).toBe(true);
});

test('a career that has gone wrong never replaces its last good save', () => {
  const career = makeCareer();
  save(career);
  const before = new Map(texts);
  career.clubs.KIV!.cash = Number.NaN;
  expect([save(career), texts]).toEqual([false, before]);
});

test('a career gives way to what another tab has played, not to what was read there', () => {
  const career = makeCareer();
  save(career);
  const slot = `${KEY}.slot.${career.saveId}`;
  const read = { ...career, inbox: career.inbox.map((message) => ({ ...message, read: true })) };
  const ways = [
    { ...read, newsSeen: 7 },
    { ...career, date: '2026-03-01' },
  ].map((other) => {
    texts.set(slot, JSON.stringify(other));
    return isOvertaken(career);
  });
  expect(ways).toEqual([false, true]);
});

test('what a career can do without is left out when it is damaged', () => {
  const career = makeCareer();
  save(career);
  const slot = `${KEY}.slot.${career.saveId}`;
  const good = JSON.parse(texts.get(slot)!);
  const story = { id: 'n5', date: '2026-02-15', kind: 'boato', title: 'A', lead: '', clubs: [] };
  const deal = { id: 'sh7', date: '2026-02-15', season: 1 };
  Object.assign(good, {
    news: [story, { ...story, clubs: 7 }],
    show: [
      { ...deal, kind: 'desfile' },
      { ...deal, kind: 'temporada' },
    ],
    lastLeague: {},
    moves: [null],
    board: { ...good.board, goal: { ...good.board.goal, text: [] } },
    market: { ...good.market, interest: [], approaches: [{}] },
  });
  texts.set(slot, JSON.stringify(good));
  expect(load()).toMatchObject({
    news: [story],
    show: [{ kind: 'temporada' }],
    lastLeague: null,
    moves: [],
    board: { goal: null },
    market: { interest: {}, approaches: [] },
  });
});

test('a damaged index loses no career', () => {
  const [first, second] = [makeCareer(1), makeCareer(2, 'OKR')];
  for (const career of [first, second]) save(career);
  texts.set(`${KEY}.slots`, '[{');
  expect(
    saveSlots()
      .map(({ user }) => user)
      .sort(),
  ).toEqual(['KIV', 'OKR']);
  save(second);
  expect(saveSlots()).toMatchObject([{ user: 'OKR' }, { user: 'KIV', name: 'Kivora' }]);
});

test('a device that takes nothing from us has the career until the visit ends, and says so', () => {
  vi.stubGlobal('localStorage', undefined);
  const career = makeCareer();
  expect([save(career), save(career)]).toEqual([false, false]);
  expect(saveSlots()).toMatchObject([{ id: career.saveId }]);
  expect(copySave(career.saveId!)).toMatchObject({ saveName: 'Kivora · cópia' });
});
