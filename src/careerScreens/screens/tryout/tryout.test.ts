import { expect, test } from 'vitest';
import { Carreira } from '#carreira';
import { protectedCareer } from '../../../carreira/draft/draft.fixture.ts';
import { makeView, shell, tap, ways } from '../../view.fixture.ts';

test('a game that the user leaves stays to be played, and one that was played can’t be watched', () => {
  const c = protectedCareer();
  Carreira.TR.build(c);
  c.date = Carreira.TR.dayDate(c, 0);
  const [game] = Carreira.TR.today(c);
  const view = makeView(c);
  const watch = { 'data-to-watch': game!.id };
  tap(view, watch);
  expect(ways.close).toHaveBeenCalledOnce();
  shell.tryoutMatch.mock.lastCall![0].onQuit();
  expect(ways.open).toHaveBeenCalledWith('tryout');
  expect(game!.result).toBeNull();

  tap(view, { 'data-to-sim': game!.id });
  expect(view.toast!.text).toMatch(/^Time A \d+ × \d+ Time B$/);
  tap(view, watch);
  expect(shell.tryoutMatch).toHaveBeenCalledOnce();
});
