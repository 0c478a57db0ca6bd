import { expect, test } from 'vitest';
import { kitDistance, lumaOf, matchKits } from '#clubs';
import { supportersColours } from './supporters.ts';

const CLUBS = ['QVM', 'OKR', 'TZM', 'RXA', 'WBN', 'KIV', 'R8N', 'PRAX', 'JOP', 'HYT'];

test('the supporters of both sides can be told apart, and don’t outshine the match', () => {
  for (const host of CLUBS) {
    for (const visitor of CLUBS.filter((club) => club !== host)) {
      const [ours, theirs] = supportersColours(matchKits(host, visitor));
      expect(kitDistance(ours, theirs), `${host} ${visitor}`).toBeGreaterThan(55);
      expect(Math.max(lumaOf(ours), lumaOf(theirs)), `${host} ${visitor}`).toBeLessThan(0.4);
    }
  }
});
