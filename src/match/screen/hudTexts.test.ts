import { expect, test } from 'vitest';
import type { SessionView } from '../session/matchSession.ts';
import { clockText, newsOf, phaseText } from './hudTexts.ts';

test.each([
  [1025.7, '17:05'],
  [2160, '36:00'],
  [-1, '00:00'],
])('%d seconds are %s on the clock', (seconds, text) => {
  expect(clockText(seconds)).toBe(text);
});

test.each([
  [{ phase: 'normal1' }, ''],
  [{ phase: 'ramp', format: { label: '1×1 + goleiro' } }, 'ESCALONADO · 1×1 + GOLEIRO'],
  [{ phase: 'dice', format: { n: 3, label: '3×3' } }, 'DADO · 3×3'],
  [{ phase: 'dice', format: { n: 7, label: '7×7' } }, ''],
  [{ phase: 'matchball', target: 5 }, 'META 5'],
  [{ phase: 'matchball', target: 5, finished: true }, ''],
])('%j is announced as "%s"', (view, text) => {
  expect(phaseText(view as SessionView)).toBe(text);
});

test('a played card is told when it is turned, not before', () => {
  const played = { announce: { text: 'CARTA · GOL DUPLO · KIV', time: 1 } };
  const card = { kind: 'card', duration: 7, cardLabel: 'GOL DUPLO', cardEffect: '' } as const;
  expect(newsOf(played, { ...card, time: 2.9 }, true)).toBe('Carta secreta ativada');
  expect(newsOf(played, { ...card, time: 3 }, false)).toBe('GOL DUPLO · CARTA REVELADA');
  expect(newsOf(played, null, false)).toBe('CARTA · GOL DUPLO · KIV');
  expect(newsOf({ announce: { text: 'RODÍZIO · ENTRA BIA', time: 1 } }, null, false)).toBeNull();
});
