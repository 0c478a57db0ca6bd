import { expect, test } from 'vitest';
import { makeView, tap } from '../../view.fixture.ts';
import { training } from './training.ts';

const session = (foco: string, int: string, dur: number) => ({ foco, int, dur });

test('a place of the week is planned tap by tap, and the staff take it back', () => {
  const view = makeView();
  const monday = () => view.c.trn.plan[1];
  tap(view, { 'data-tslot': '1:1' });
  // There is nothing yet to make harder or longer.
  tap(view, { 'data-tint': 'alta' });
  expect(monday()).toBeUndefined();

  const steps: [mark: `data-${string}`, value: string, then: unknown][] = [
    ['data-tfoco', 'passe', session('passe', 'media', 60)],
    ['data-tint', 'alta', session('passe', 'alta', 60)],
    ['data-tdur', '90', session('passe', 'alta', 90)],
    ['data-tfoco', 'tatica', session('tatica', 'alta', 90)],
    ['data-trest', '', null],
    ['data-tfoco', 'recuperacao', session('recuperacao', 'leve', 30)],
  ];
  for (const [mark, value, then] of steps) {
    tap(view, { [mark]: value });
    expect(monday(), `${mark} ${value}`).toEqual([null, then]);
  }

  tap(view, { 'data-tauto': '' });
  expect(monday()).toBeUndefined();
  expect(view.toast?.title).toBe('Comissão decide Seg');
});

test('the week has the last match of an edition that is over', () => {
  const view = makeView();
  const { c } = view;
  c.clubs[c.user]!.last = c.date;
  expect(() => training.draw(c, view)).not.toThrow();
});
