import { vi } from 'vitest';
import { publish } from '#common';
import type { GameShell } from '#shell';
import { makeCareer } from '../carreira/career.fixture.ts';
import { act } from './actions.ts';
import { newView, type View } from './view.ts';

/** What a career's view asks of the page and of the game around it. */
export const ways = {
  open: vi.fn(),
  close: vi.fn(),
  later: vi.fn((_: number, happen: () => void) => happen()),
  callOff: vi.fn(),
};
export const shell = {
  formationsFor: vi.fn(() => ({})),
  careerMatch: vi.fn(),
  tryoutMatch: vi.fn(),
  openMenu: vi.fn(),
  keepCareer: vi.fn(),
  gestao: vi.fn(() => null),
};
publish('GameShell', shell as unknown as GameShell);

/** A career on the hub; unless told otherwise, on the day before its first round. */
export function makeView(c = makeCareer()): View {
  vi.clearAllMocks();
  return newView(c, ways);
}

/** Taps a control that carries these marks. */
export const tap = (view: View, marks: Readonly<Record<`data-${string}`, string>>): void =>
  act(view, {
    hasAttribute: (mark: string) => mark in marks,
    getAttribute: (mark: string) => marks[mark as `data-${string}`] ?? null,
    getAttributeNames: () => Object.keys(marks),
    blur() {},
  } as unknown as HTMLElement);
