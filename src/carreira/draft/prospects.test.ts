import { expect, test } from 'vitest';
import { protectedCareer } from './draft.fixture.ts';
import { potLabel, ranking, seasonGrowth, traitLabel } from './index.ts';

test('every season brings ten prospects whom their position has shaped', () => {
  const c = protectedCareer();
  const prospects = Object.values(c.draft.pool).filter(({ gen }) => gen);
  expect(prospects.map(({ pos }) => pos).join(' ')).toBe('GOL ZAG MEI ATA GOL ZAG MEI ATA GOL ZAG');
  for (const { player, pos, from } of prospects) {
    const { nome, numero, pontuacao, atributos } = player;
    expect([from, c.ath[nome]!.club, c.ath[nome]!.pos]).toEqual([null, null, pos]);
    expect(pontuacao).toBeGreaterThanOrEqual(8);
    expect(pontuacao).toBeLessThanOrEqual(14);
    expect(numero).toBeGreaterThanOrEqual(20);
    const strongest = { GOL: 'reflexoGol', ZAG: 'desarme', MEI: 'passe', ATA: 'chute' } as const;
    // Weighs 0.84 points or more, and luck 1.1 at the most.
    expect(atributos[strongest[pos]]).toBeGreaterThan(pontuacao - 0.3);
    const { idade, pot, prof, amb } = c.ath[nome]!.perfil!;
    expect([idade >= 17, idade <= 21, pot >= 0, pot <= 1, prof >= 30, amb <= 100]).not.toContain(
      false,
    );
  }
  expect([0.66, 0.65, 0.33, 0.32].map(potLabel)).toEqual(['Alto', 'Médio', 'Médio', 'Baixo']);
  expect([75, 74, 45, 44].map(traitLabel)).toEqual(['Alto', 'Médio', 'Médio', 'Baixo']);
});

test('prospects with a club grow by potential and diligence, less from 23 on', () => {
  const c = protectedCareer();
  const prospects = ranking(c).filter(({ gen }) => gen);
  const ages = [21, 22, 20];
  for (const [i, idade] of ages.entries()) {
    const record = c.ath[prospects[i]!.nome]!;
    Object.assign(record.perfil!, { idade, pot: 1, prof: 100 });
    record.club = i < 2 ? 'KIV' : null;
  }
  const [young, old, free] = prospects.map(({ nome }) => nome);
  c.dev[`KIV|${young}`] = 0.15;
  expect(new Map(seasonGrowth(c).map(({ nome, extra }) => [nome, extra]))).toEqual(
    new Map([
      [young, 1.2],
      [old, 0.48],
    ]),
  );
  expect([c.dev[`KIV|${young}`], c.ath[free!]!.perfil!.idade]).toEqual([1.35, 21]);
});
