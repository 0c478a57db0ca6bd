import { expect, test } from 'vitest';
import { athletesOf } from '#clubs';
import { openDamaged } from '../carreira/saves/damagedLife.fixture.ts';
import { frame } from './frame/frame.ts';
import { SCREENS, screenOf } from './screens/index.ts';
import { makeView } from './view.fixture.ts';
import type { ScreenKey } from './view.ts';

test('whatever a save with one damaged value opens, every screen can show', () => {
  const faults: string[] = [];
  for (let seed = 1000; seed < 1160; seed++) {
    const { c, what } = openDamaged(seed);
    if (!c) continue;
    const [own, other] = [true, false].map((isOwn) => {
      const club = c.world.teams.find(({ abbr }) => (abbr === c.user) === isOwn)!;
      return { abbr: club.abbr, nome: athletesOf(club)[0]!.athlete.nome };
    });
    for (const screen of Object.keys(SCREENS) as ScreenKey[]) {
      const view = Object.assign(makeView(c), {
        screen,
        player: own!.nome,
        alvo: other!.nome,
        club: other!.abbr,
        neg: c.market.negs[0]?.id ?? null,
        news: c.news[0]?.id ?? null,
        msg: c.inbox[0]?.id ?? null,
        seasonShow: 1,
      });
      try {
        view.screen = screenOf(view).instead?.(c, view) ?? screen;
        screenOf(view).seen?.(view);
        frame(view);
      } catch (error) {
        faults.push(`${what}, ${screen}: ${error}`);
      }
    }
  }
  expect(faults).toEqual([]);
});
