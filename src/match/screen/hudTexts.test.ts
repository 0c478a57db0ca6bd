import { expect, test } from 'vitest';
import type { CeremonyMoment } from '#broadcast';
import { newsOf } from './hudTexts.ts';

test('a played card is told when it is turned, not before', () => {
  const played = { announce: { text: 'CARTA · GOL DUPLO · KIV', time: 1 } };
  const cardAt = (time: number) =>
    ({ kind: 'card', time, revealAt: 3, cardLabel: 'GOL DUPLO', cardEffect: '' }) as CeremonyMoment;
  expect(newsOf(played, cardAt(2.9), true)).toBe('Carta secreta ativada');
  expect(newsOf(played, cardAt(3), false)).toBe('GOL DUPLO · CARTA REVELADA');
  expect(newsOf(played, null, false)).toBe('CARTA · GOL DUPLO · KIV');
  expect(newsOf({ announce: { text: 'RODÍZIO · ENTRA BIA', time: 1 } }, null, false)).toBeNull();
});
