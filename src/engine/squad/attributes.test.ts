import { expect, test } from 'vitest';
import { A, attrsOf, hashAcaso, mediaAtributos, notaFromStats, roleScore } from './attributes.ts';

test('a sheet gives what it has, and skill stands in for the rest', () => {
  const spec = { pos: 'ATA', skill: 0.5, moraleMod: 0.2 } as const;
  const full = {
    ...{ desarme: 10, fisico: 10, chute: 20, passe: 10 },
    ...{ velocidade: 10, shootout: 10, penalti: 10, drible: 0 },
  };
  expect(attrsOf({ ...spec, atributos: full })).toMatchObject({
    fonte: 'planilha',
    // Morale counts for 0.05 at the most.
    passe: 0.55,
    chute: 1,
    drible: 0.05,
  });
  const { fonte, passe, chute } = attrsOf({ ...spec, atributos: { passe: 8 } });
  expect([fonte, passe, chute]).toEqual(['parcial', 0.45, 0.5]);
  expect(attrsOf({ ...spec, pos: 'GOL', atributos: null })).toMatchObject({
    fonte: 'legado',
    reflexoGol: 0.5,
  });
});

test('difficulty scales every reading, within 0 and 1', () => {
  const attrs = attrsOf({ pos: 'MEI', skill: 0.5, atributos: { passe: 18 } });
  const rival = { attrs, skill: 0.5, diffMult: 1.16 };
  expect(A(rival, 'passe')).toBe(1);
  expect(A(rival, 'reflexoGol')).toBeCloseTo(0.58, 12);
  expect(A({ attrs: null, skill: 0.7 }, 'chute')).toBe(0.7);
});

test('a position that is not in the table counts as midfield', () => {
  const passer = { attrs: attrsOf({ pos: 'MEI', skill: 0, atributos: { passe: 20 } }), skill: 0 };
  for (const pos of ['MEI', 'PRES', 'constructor']) expect(roleScore(passer, pos)).toBeCloseTo(0.3);
  expect(roleScore(passer, 'ZAG')).toBeCloseTo(0.14);
});

test('the overall rating is the mean of the fields that are there', () => {
  const { valor, campos, faltando } = mediaAtributos(
    { passe: 10, chute: 11, reflexoGol: 3 },
    'ata',
  );
  expect([valor, campos, faltando.length]).toEqual([10.5, 2, 6]);
  expect(mediaAtributos(null, 'GOL')).toMatchObject({ valor: null, campos: 0 });
});

test.each([
  [{}, 6],
  [{ pos: 'GOL', golsSofridos: 10 }, 3.5],
  [{ pos: 'GOL', defesas: 12, defesasDificeis: 4, golsSofridos: 6 }, 9.1],
  [{ pos: 'GOL', defesas: 20, defesasDificeis: 9, golsSofridos: 9 }, 7.75],
  [{ pos: 'GOL', defesas: 20, defesasDificeis: 9, golsSofridos: 30 }, 3.5],
  [{ pos: 'ATA', gols: 2, amarelos: 1 }, 7.9],
  [{ pos: 'MEI', gols: 9 }, 10],
  [{ pos: 'ZAG', desarmes: 2, vermelhos: 1 }, 5.5],
] as const)('the match rating of %o is %d', (stats, nota) => {
  expect(notaFromStats(stats)).toBeCloseTo(nota, 12);
});

test('the text hash ends in the avalanche', () => {
  expect(hashAcaso('abc')).toBe(0xad8934b0 / 2 ** 32);
});
