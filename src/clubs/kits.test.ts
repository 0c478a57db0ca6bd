import { expect, test } from 'vitest';
import { kitDistance, kitSetFor, lumaOf, matchKits, uniformOf } from './index.ts';

const CLUBS = ['QVM', 'OKR', 'TZM', 'RXA', 'WBN', 'KIV', 'R8N', 'PRAX', 'JOP', 'HYT'];
const PAIRS = CLUBS.flatMap((host) =>
  CLUBS.filter((club) => club !== host).map((visitor) => [host, visitor] as const),
);

test('both sides of every pairing can be told apart', () => {
  for (const [host, visitor] of PAIRS) {
    const [ours, theirs] = matchKits(host, visitor);
    expect(kitDistance(ours.kit, theirs.kit), `${host} ${visitor}`).toBeGreaterThan(90);
  }
});

test('of two clubs in black the visitors play in the colour of their pattern', () => {
  const { uniform, kit } = matchKits('HYT', 'JOP')[1];
  expect(kit).toBe(0xec1a72);
  expect(uniform).toMatchObject({ accent: '#141418', shorts: '#ec1a72', cuff: '#141418' });
});

test('visitors change into their home kit only where their away kit clashes', () => {
  const changed = PAIRS.filter(([host, visitor]) => matchKits(host, visitor)[1].variant === 'home');
  const black = ['QVM', 'OKR', 'TZM', 'RXA', 'WBN', 'KIV'];
  expect(changed.map((pair) => pair.join(' ')).sort()).toEqual(
    [
      'OKR R8N',
      'KIV PRAX',
      'R8N PRAX',
      ...black.flatMap((visitor) => [`HYT ${visitor}`, `JOP ${visitor}`]),
    ].sort(),
  );
});

test('a keeper never wears his side’s shirt', () => {
  for (const club of CLUBS) {
    for (const variant of ['home', 'away'] as const) {
      const { kit, gk } = kitSetFor(club, variant);
      expect(Math.abs(lumaOf(kit) - lumaOf(gk)), `${club} ${variant}`).toBeGreaterThan(0.2);
    }
  }
});

test('no keeper’s shirt is taken for skin', () => {
  const tones = [0xe2b18c, 0xd49e7e, 0xc88b65, 0xb57653, 0x9a6247, 0x70432f];
  for (const pair of PAIRS) {
    for (const { gk } of matchKits(...pair)) {
      const apart = Math.min(...tones.map((tone) => kitDistance(gk, tone)));
      expect(apart, pair.join(' ')).toBeGreaterThan(40);
    }
  }
});

test('clubs are found in any case; others get the neutral kits', () => {
  expect(uniformOf('kiv', 'home')).toBe(uniformOf('KIV', 'home'));
  expect(uniformOf('constructor', 'home').base).toBe('#12c398');
  expect(uniformOf('', 'away').base).toBe('#5379ee');
  const [ours, theirs] = matchKits('A', 'B');
  expect([ours.kit, theirs.kit]).toEqual([0x12c398, 0x5379ee]);
});
