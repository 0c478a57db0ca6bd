import { beforeEach, expect, test, vi } from 'vitest';
import { Carreira } from '#carreira';
import { makeCareer, register } from '../carreira/career.fixture.ts';
import { keep, keepRest } from './keep.ts';
import { newLeague } from './league/userLeague.ts';
import type { Shell } from './shell.ts';

const texts = new Map<string, string>();
let isFull: boolean;

beforeEach(() => {
  texts.clear();
  isFull = false;
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => texts.get(key) ?? null,
    removeItem: (key: string) => void texts.delete(key),
    setItem(key: string, text: string) {
      if (isFull) throw new DOMException('', 'QuotaExceededError');
      texts.set(key, text);
    },
  });
});

function makeShell() {
  const notify = vi.fn();
  const career = makeCareer();
  const league = newLeague(register, 'TZM');
  const shell = { frame: { notify }, unsaved: new Set(), career, league };
  return { shell: shell as unknown as Shell, career, notify };
}

test('the user is told once of each that a full device refuses', () => {
  const { shell, notify } = makeShell();
  isFull = true;
  const told = (['league', 'league', 'career', 'career', 'league'] as const).map((what) => {
    keep(shell, what);
    return notify.mock.calls.length;
  });
  expect(told).toEqual([1, 1, 2, 2, 2]);
});

test('days that a full device has refused outlive what another tab plays meanwhile', () => {
  const { shell, career } = makeShell();
  keep(shell, 'career');
  const elsewhere = Carreira.load()!;
  isFull = true;
  career.date = '2026-03-01';
  keep(shell, 'career');
  isFull = false;
  elsewhere.date = '2026-02-20';
  texts.set(`${Carreira.KEY}.slot.${career.saveId}`, JSON.stringify(elsewhere));
  keepRest(shell);
  expect(Carreira.saveSlots().map(({ id }) => Carreira.load(id)!.date)).toEqual([
    '2026-03-01',
    '2026-02-20',
  ]);
});
