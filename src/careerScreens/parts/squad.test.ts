import { expect, test } from 'vitest';
import { makeView } from '../view.fixture.ts';
import { squad } from './squad.ts';

const namesOf = (rows: ReturnType<typeof squad>) => rows.map(({ p }) => p.nome);

test('seven start, the four best others come in next, and nobody who is out', () => {
  const { c } = makeView();
  const waiting = squad(c).filter(({ xi }) => !xi);
  const [hurt, banned] = waiting.toSorted((a, b) => b.p.pontuacao - a.p.pontuacao);
  hurt!.a.inj = { grade: 'leve', from: c.date, until: '2026-02-16', days: 1, told: true };
  banned!.a.susp = 1;

  const rows = squad(c);
  const others = rows.filter(({ xi, p }) => !xi && p !== hurt!.p && p !== banned!.p);
  const best = others
    .filter(({ st }) => st.key === 'apto')
    .toSorted((a, b) => b.p.pontuacao - a.p.pontuacao)
    .slice(0, 4);
  expect(rows.filter(({ xi }) => xi)).toHaveLength(7);
  expect(namesOf(rows.filter(({ rot }) => rot)).sort()).toEqual(namesOf(best).sort());
  expect(rows.find(({ p }) => p.nome === hurt!.p.nome)).toMatchObject({
    rot: false,
    st: { days: 1 },
  });
});

test('positions stand in order, and in them starters, rotation and reserves', () => {
  const { c } = makeView();
  const keys = squad(c).map(({ pos, xi, rot }) => {
    return ['GOL', 'ZAG', 'MEI', 'ATA'].indexOf(pos) * 3 + (xi ? 0 : rot ? 1 : 2);
  });
  expect(keys).toEqual(keys.toSorted((a, b) => a - b));
});
