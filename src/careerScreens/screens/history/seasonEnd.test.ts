import { expect, test } from 'vitest';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import { campaign } from './seasonEnd.ts';

test('a season in two clubs says which was whose', () => {
  const c = makeCareer();
  const entry = { season: 1, place: 8, champion: 'OKR' };
  c.history = [
    { ...entry, comp: 'Liga', club: 'PRAX', label: '8º na fase regular' },
    { ...entry, comp: 'Tolvar Cup', club: 'KIV', label: 'Fase de grupos' },
  ];
  expect(campaign(c, 1)).toBe(
    'Kivora · Liga 8º na fase regular pelo Prax · Tolvar Cup fase de grupos',
  );
});
