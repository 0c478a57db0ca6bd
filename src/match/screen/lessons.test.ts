import { expect, test } from 'vitest';
import { clubs } from '../roster.fixture.ts';
import { autoDecisions, create, stepReal } from '../session/index.ts';
import { type Explained, explain } from './lessons.ts';

const FRAME = 0.1;

/** What a match says of the dice, and how many then play on each side, by the dice's value. */
const DICE = new Map([
  [1, ['Por três minutos, 1 de cada lado e os goleiros', 2]],
  [2, ['Por três minutos, 2 de cada lado, contando o goleiro', 2]],
  [3, ['Por três minutos, 3 de cada lado, contando o goleiro', 3]],
]);

/** Plays a match, checks what it explains, and answers the dice's value. */
function watch(seed: number): number {
  const session = create(clubs, { mode: 'watch', seed, pair: ['KIV', 'R8N'], plans: [null, null] });
  const explained: Explained = new Map();
  const seconds = new Map<string, number>();
  let dice = 0;
  let men = 0;
  while (!session.finished) {
    autoDecisions(session);
    stepReal(session, FRAME);
    const view = session.getView();
    const { phase, stage, players, diceValue } = view;
    if (phase === 'dice' && stage === 'live') {
      dice = diceValue!;
      men = Math.max(men, players.filter((p) => p.active && p.team === 0).length);
    }
    const text = explain(explained, view, 1000 * FRAME);
    if (text) seconds.set(text, (seconds.get(text) ?? 0) + FRAME);
  }
  const texts = [...seconds.keys()];
  expect(texts[0]).toBe('A cada minuto entra mais um de cada lado');
  expect(texts).toContain('Até o intervalo, cada gol vale dois');
  const diced = texts.filter((text) => text.startsWith('Por três minutos, '));
  expect([...diced, men]).toEqual(DICE.get(dice));
  expect(texts.at(-1)).toMatch(/^Quem chegar a \d+ primeiro vence$|^Sozinho contra o goleiro/);
  for (const [text, shown] of seconds) expect(shown, text).toBeCloseTo(5, 0);
  return dice;
}

test('a match explains each of its turns once, for as long as one reads, whatever the dice shows', () => {
  const shown = new Set<number>();
  for (let seed = 1; shown.size < DICE.size && seed <= 40; seed++) shown.add(watch(seed));
  expect(shown.size).toBe(DICE.size);
});
