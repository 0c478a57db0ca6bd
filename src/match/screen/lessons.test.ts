import { expect, test } from 'vitest';
import { clubs } from '../roster.fixture.ts';
import { autoDecisions, create, stepReal } from '../session/index.ts';
import { type Explained, explain } from './lessons.ts';

const FRAME = 0.1;

test('a match explains each of its turns once, for as long as one reads', () => {
  const session = create(clubs, {
    mode: 'watch',
    seed: 4,
    pair: ['KIV', 'R8N'],
    plans: [null, null],
  });
  const explained: Explained = new Map();
  const seconds = new Map<string, number>();
  while (!session.finished) {
    autoDecisions(session);
    stepReal(session, FRAME);
    const text = explain(explained, session.getView(), 1000 * FRAME);
    if (text) seconds.set(text, (seconds.get(text) ?? 0) + FRAME);
  }
  const texts = [...seconds.keys()];
  expect(texts[0]).toBe('A cada minuto entra mais um de cada lado');
  expect(texts).toContain('Até o intervalo, cada gol vale dois');
  expect(texts.filter((text) => /^Por três minutos, [123] de cada lado/.test(text))).toHaveLength(
    1,
  );
  expect(texts.at(-1)).toMatch(/^Quem chegar a \d+ primeiro vence$|^Sozinho contra o goleiro/);
  for (const [text, shown] of seconds) expect(shown, text).toBeCloseTo(5, 0);
});
