import { Vector3 } from 'three';
import { expect, test, vi } from 'vitest';
import type { CeremonyMoment } from '#broadcast';
import { DICE, DIE_FACES } from '../../assetContract.ts';
import { CardPrint } from '../../base/ceremony/cardPrint.ts';
import type { ArenaScene } from '../../base/scene.ts';
import { dieTurn } from './diceThrow.ts';

test('the die leaves the hands always the same and lands as it was drawn', () => {
  for (const [face, { normal }] of DIE_FACES.entries()) {
    expect(dieTurn(face, DICE.release).angleTo(dieTurn(null, 0))).toBe(0);
    for (const time of [DICE.impact, DICE.length]) {
      const side = new Vector3(...normal).applyQuaternion(dieTurn(face, time));
      expect(side.y).toBeCloseTo(1);
    }
  }
});

/** Texts on the card since they were last asked for. */
function printing() {
  vi.stubGlobal('Path2D', class {});
  let texts: string[] = [];
  const surface = new Proxy({} as CanvasRenderingContext2D, {
    get: (_, name) => (text: unknown) => {
      if (name === 'fillText') texts.push(String(text));
      return { addColorStop() {}, width: 0 };
    },
    set: () => true,
  });
  const scene = { texture: () => ({ image: { getContext: () => surface } }) };
  const print = new CardPrint(scene as unknown as ArenaScene);
  return (id: number, time: number, headline: string) => {
    texts = [];
    const card = { id, time, headline, cardType: 'penalti', does: '', owner: 'KIV' };
    print.update({ kind: 'card', revealAt: 3, ...card } as unknown as CeremonyMoment<'card'>);
    return texts;
  };
}

test('a card is printed when it is turned, and blank again for the next one', () => {
  const print = printing();
  expect(print(1, 2.99, 'PÊNALTI')).toEqual([]);
  expect(print(1, 3, 'PÊNALTI')).toContain('PÊNALTI');
  expect(print(1, 3.1, 'PÊNALTI')).toEqual([]);
  print(2, 0, 'SUSPENSÃO');
  expect(print(2, 3, 'SUSPENSÃO')).toContain('SUSPENSÃO');
});
