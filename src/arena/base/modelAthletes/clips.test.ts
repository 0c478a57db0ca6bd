import { expect, test } from 'vitest';
import { CLIPE, type Gesture, inicioDoGesto, pesoDoGesto, pesosLocomocao } from './clips.ts';

test.each([
  [Number.NaN, [1, 0, 0], [0.45, 0.45]],
  [0, [1, 0, 0], [0.45, 0.45]],
  [0.6, [0.5, 0.5, 0], [0.45, 0.45]],
  [2.2, [0, 1, 0], [1, 0.478]],
  [3.7, [0, 0.5, 0.5], [1.682, 0.804]],
  [12, [0, 0, 1], [2.1, 2.1]],
])('at %s m/s he stands, jogs and runs by %j, at %j times the pace', (speed, shares, paces) => {
  const { parado, trote, corrida, eTrote, eCorrida } = pesosLocomocao(speed);
  const close = (values: number[]) => values.map((value) => expect.closeTo(value, 3));
  expect([parado, trote, corrida]).toEqual(close(shares));
  expect([eTrote, eCorrida]).toEqual(close(paces));
});

test('a pass meets the ball sooner the quicker he runs', () => {
  expect(inicioDoGesto(CLIPE.passe, 0)).toBeCloseTo(0.3);
  expect(inicioDoGesto(CLIPE.passe, 6)).toBeCloseTo(0.42);
});

const [jump] = CLIPE.festa;
test.each<[string, Gesture, number, number, number]>([
  ['a pass takes hold', CLIPE.passe, 0.04, 0, 0.5],
  ['a pass on the spot holds', CLIPE.passe, 0.3, 0, 1],
  ['a pass on the spot wears off', CLIPE.passe, 0.425, 0, 0.5],
  ['a pass at a jog holds until the ball has gone', CLIPE.passe, 0.32, 2.4, 1],
  ['a pass at a run gives way', CLIPE.passe, 0.32, 5, 0],
  ['a fall doesn’t give way', CLIPE.queda, 1, 5, 1],
  ['a fall holds until he gets up', CLIPE.queda, 1.3, 0, 1],
  ['joy shows on somebody who stands', jump, 1, 0.6, 1],
  ['joy gives way to running', jump, 1, 1.4, 0],
])('%s', (_, gesture, t, speed, weight) => {
  const contato = 0.2;
  expect(pesoDoGesto({ gesture, t, contato, encadeado: false }, speed)).toBeCloseTo(weight);
});
