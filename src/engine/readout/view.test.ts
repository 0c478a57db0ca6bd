import { expect, test } from 'vitest';
import { liveMatch, testMatch, testTeam } from '../match.fixture.ts';
import { matchStats } from './stats.ts';
import { getView } from './view.ts';

test("a rival's card stays hidden until it is revealed", () => {
  const teams = [testTeam('AZU'), { ...testTeam('RUB'), cards: ['suspensao'] }];
  const m = liveMatch({ mode: 'play', teams });
  const shown = () => {
    const { cardTargets, ...rest } = getView(m);
    return JSON.stringify(rest).includes('suspensao');
  };
  expect(shown()).toBe(false);
  m.hands[1][0]!.revealed = true;
  expect(shown()).toBe(true);
  m.hands[1][0]!.revealed = false;
  m.userTeam = null;
  expect(shown()).toBe(true);
  expect(getView(m)).toMatchObject({ cardTargets: null, jokerSteal: false, aim: null });
});

test('why a president cannot be called', () => {
  const presidents = [{ name: 'Ana' }, {}];
  const m = testMatch({ teams: [{ ...testTeam('AZU'), presidents }, testTeam('RUB')] });
  expect(getView(m)).toMatchObject({
    presidents: [['Ana', 'Presidente'], []],
    presidentName: ['Ana', null],
    presidentBlock: ['phase', 'no-president'],
  });
  m.clock = 2160;
  expect(getView(m).presidentBlock[0]).toBe('time');
  m.presidentUsed[0] = true;
  expect(getView(m).presidentBlock[0]).toBe('president-used');
});

test('live statistics add up the athletes, without the president', () => {
  const m = liveMatch();
  expect(matchStats(m).teams.map((club) => club.posse)).toEqual([null, null]);

  const [, scorer, other] = m.players;
  Object.assign(scorer!.stats, { gols: 1, finalizacoesCertas: 1 });
  Object.assign(other!.stats, { finalizacoesCertas: 1, amarelos: 1 });
  Object.assign(m.players.at(-1)!, { president: true }).stats.gols = 5;
  m.teamStats[0].possession = 30;
  m.teamStats[1].possession = 10;
  const stats = matchStats(m);
  expect(stats.teams[0]).toMatchObject({
    gols: 1,
    finalizacoesCertas: 2,
    amarelos: 1,
    posse: 0.75,
  });
  expect(stats.teams[1]).toMatchObject({ gols: 0, posseSegundos: 10 });
  expect(stats.players).toHaveLength(m.players.length - 1);
});
