import { expect, test } from 'vitest';
import { Carreira } from '#carreira';
import { findClub, playerIdFor } from '#clubs';
import { AthleteCard } from '#match';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { portraitOf } from './portrait.ts';

test('an athlete keeps his face when he has no club any more', () => {
  const c = makeCareer();
  const { p } = Carreira.M.wcOf(findClub(c.world, c.user)!)[0]!;
  AthleteCard.setFaces({ players: { [playerIdFor('QVM', p.nome)]: 'his-face.webp' } });
  const free = { nome: p.nome, pos: 'MEI', from: c.user, season: 1 } as const;
  c.free = [{ ...free, player: { ...p, fotoClube: 'QVM' } }];
  for (const lists of Object.values(findClub(c.world, c.user)!.roster)) lists.length = 0;
  for (const club of [c.user, '']) {
    expect(JSON.stringify(portraitOf(c, p.nome, club))).toContain('his-face.webp');
  }
});
