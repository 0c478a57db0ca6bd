import { expect, test } from 'vitest';
import { clubs } from '../roster.fixture.ts';
import { autoDecisions, create, stepReal } from '../session/index.ts';
import { type Explained, explain } from './lessons.ts';

const FRAME = 0.1;

test.each([
  [1, 'Por três minutos, 1 de cada lado e os goleiros', 2],
  [3, 'Por três minutos, 2 de cada lado, contando o goleiro', 2],
  [7, 'Por três minutos, 3 de cada lado, contando o goleiro', 3],
])(
  'match %d explains each of its turns once, for as long as one reads: %s',
  (seed, diced, onPitch) => {
    const session = create(clubs, {
      mode: 'watch',
      seed,
      pair: ['KIV', 'R8N'],
      plans: [null, null],
    });
    const explained: Explained = new Map();
    const seconds = new Map<string, number>();
    let men = 0;
    while (!session.finished) {
      autoDecisions(session);
      stepReal(session, FRAME);
      const view = session.getView();
      const { phase, stage, players } = view;
      if (phase === 'dice' && stage === 'live') {
        men = Math.max(men, players.filter((p) => p.active && p.team === 0).length);
      }
      const text = explain(explained, view, 1000 * FRAME);
      if (text) seconds.set(text, (seconds.get(text) ?? 0) + FRAME);
    }
    const texts = [...seconds.keys()];
    expect(texts[0]).toBe('A cada minuto entra mais um de cada lado');
    expect(texts).toContain('Até o intervalo, cada gol vale dois');
    expect(texts.filter((text) => text.startsWith('Por três minutos, '))).toEqual([diced]);
    expect(men).toBe(onPitch);
    expect(texts.at(-1)).toMatch(/^Quem chegar a \d+ primeiro vence$|^Sozinho contra o goleiro/);
    for (const [text, shown] of seconds) expect(shown, text).toBeCloseTo(5, 0);
  },
);
