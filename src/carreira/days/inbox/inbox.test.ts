import { beforeEach, expect, test } from 'vitest';
import { findClub } from '#clubs';
import { seasonOf } from '../../base/index.ts';
import { makeCareer } from '../../career.fixture.ts';
import * as Carreira from '../../career.ts';
import { playUntil } from '../../player.fixture.ts';
import type { CareerState } from '../../state/index.ts';
import { decide, expireDecisions } from './decisions.ts';
import { renewalStage } from './renewals.ts';

const { answer, openDecisions, pendingDecisions } = Carreira;

let c: CareerState;
beforeEach(() => {
  c = makeCareer();
});
const club = () => findClub(c.world, 'KIV')!;

test('words move squad, board, stands, the opponent, a rivalry and the athlete they are about', () => {
  const mvp = club().roster.ATA[0]!.nome;
  const moods = () => [
    ...[c.clubs.KIV!.morale, c.board.patience, c.clubs.KIV!.patience, c.clubs.KIV!.fans],
    ...[c.clubs.OKR!.morale, Carreira.AM.rivalry(c, 'KIV', 'OKR'), Carreira.A.playerMorale(c, mvp)],
  ];
  const before = moods();
  const say = (id: string | null, option: string) => {
    const answered = answer(c, id!, option);
    return [answered?.effect, ...moods().map((mood, i) => mood - before[i]!)];
  };
  const opp = { opp: 'Okaru', oppAbbr: 'OKR' };
  const eve = decide(c, 'prePress', { ...opp, classic: false, why: 'o líder' });
  expect(say(eve, 'nothing')).toEqual([undefined, 0, 0, 0, 0, 0, 0, 0]);
  expect(say(eve, 'provoke')).toEqual([
    'Torcida vibra; o rival entra mais motivado.',
    ...[1, -2, -2, 5, 2, 0, 1],
  ]);
  expect(say(eve, 'focus')[0]).toBeUndefined();
  expect(say(decide(c, 'pressWin', { ...opp, mvp }), 'mvp').slice(1)).toEqual([
    2, -2, -2, 5, 2, 0, 7,
  ]);
  c.date = '2026-02-16';
  const win = decide(c, 'pressWin', { ...opp, mvp });
  expect(say(win, 'provoke').slice(1)).toEqual([2, -4, -4, 9, 2, 1, 7]);
  expect(c.inbox[0]).toMatchObject({
    read: true,
    answer: { id: 'provoke', label: 'Provocar o Okaru' },
  });
});

test('a question is asked once in an edition; unless it holds the days, it expires with a later round', () => {
  const ask = (kind: 'streak' | 'matchballLoss', blocking: boolean) =>
    decide(
      c,
      kind,
      { wins: 3, club: 'Kivora', score: '', opp: 'Okaru' },
      { key: 'L1-1', blocking },
    );
  const [held, open] = [ask('streak', true), ask('matchballLoss', false)];
  expect(ask('streak', true)).toBeNull();
  expireDecisions(c);
  expect(openDecisions(c)).toHaveLength(2);
  c.date = '2026-02-16';
  expireDecisions(c);
  expect(openDecisions(c).map(({ id }) => id)).toEqual([held]);
  expect([answer(c, open!, 'rest'), Carreira.advance(c).stop, c.date]).toEqual([
    null,
    'decisao',
    '2026-02-16',
  ]);
  c.season = 2;
  expect(ask('streak', true)).not.toBeNull();
});

/** Messages that nobody has read, and that no longer matter or hold. */
function overtaken(c: CareerState): string[] {
  const unread = c.inbox.filter(({ read }) => !read);
  const isHurt = (nome: string) => c.date < (c.ath[nome]?.inj?.until ?? '');
  return [
    ...unread.filter(({ title }) => / abert[ao]$/.test(title) && !Carreira.M.windowNow(c)),
    ...unread.filter(({ title }) => {
      const [nome, rest] = title.split(/ (?=está fora por|se machuca no)/);
      return rest && !isHurt(nome!);
    }),
    ...unread.filter(({ kind }) => kind === 'scout').slice(1),
    ...unread.filter(({ kind, alvo, body }) => {
      const club = kind === 'scout' && Carreira.M.where(c, alvo!)?.abbr;
      return club && !body.includes(Carreira.teamName(c, club));
    }),
    ...unread.filter(({ kind, title }) => {
      const about = Object.keys(c.ath).find((nome) => title.startsWith(`${nome} `));
      return kind === 'note' && about && c.ath[about]!.club !== c.user;
    }),
    ...unread.filter(({ date }) => c.preDone?.[c.season] && seasonOf(date) < c.season),
  ].map(({ date, title }) => `${c.date}: ${title} (${date})`);
}

test('whoever reads nothing for a year is left with what still matters', () => {
  const faults: string[] = [];
  const c = playUntil((c) => {
    faults.push(...overtaken(c));
    return c.date > '2027-02-15';
  }, 5);
  expect(faults).toEqual([]);
  expect(c.inbox.some(({ read, important }) => important && !read)).toBe(true);
});

test('every answered renewal changes the terms of the others, until the club can spare nobody', () => {
  const [first, ...others] = Carreira.M.wcOf(club()).filter(({ pos }) => pos !== 'GOL');
  const due = [first!, ...others].slice(0, 4);
  for (const { p } of due) Object.assign(p, { contractSeasons: 0, salary: 20_000 });
  renewalStage(c);
  const find = (nome: string) => openDecisions(c).find(({ data }) => data.nome === nome);
  const names = due.map(({ p }) => p.nome);
  expect(
    pendingDecisions(c)
      .map(({ data }) => data.nome)
      .sort(),
  ).toEqual([...names].sort());

  const sized = (nome: string) => Carreira.M.wcOf(club()).find(({ p }) => p.nome === nome)?.p;
  for (const nome of names) {
    const decision = find(nome)!;
    const { label } = decision.options![0]!;
    const free = Carreira.M.wcOf(club()).length > 3;
    const spare = club().roster[c.ath[nome]!.pos].length > 1;
    expect(decision.options!.map(({ id }) => id)).toEqual(
      free && spare ? ['renew', 'release'] : ['renew'],
    );
    const choice = free && spare && nome !== names[0] ? 'release' : 'renew';
    expect(answer(c, decision.id, choice)).toMatchObject({ id: choice });
    if (choice === 'release') expect(sized(nome)).toBeUndefined();
    else {
      const { salary, contractSeasons } = sized(nome)!;
      expect(label).toContain(`${Carreira.A.fmtMoney(salary)} por ${contractSeasons} temporada`);
    }
  }
  expect(pendingDecisions(c)).toEqual([]);
});

test.each([
  ['nobody earns anything', 0, 0, 6],
  ['all are paid alike', 0, 33_000, 6],
  ['three stars take nearly all', 65_000, 1000, 3],
])('whoever’s contract has run out stays for usual pay or can go: %s', (_, stars, others, stay) => {
  for (const [i, { p }] of Carreira.M.wcOf(club()).entries()) {
    const isStar = stars > 0 && i < 3;
    Object.assign(p, { salary: isStar ? stars : others, contractSeasons: isStar ? 2 : 0 });
  }
  renewalStage(c);
  for (let [next] = pendingDecisions(c); next; [next] = pendingDecisions(c)) {
    expect(answer(c, next.id, next.options![0]!.id)).not.toBeNull();
  }
  const kept = Carreira.M.wcOf(club()).map(({ p, abbr }) => {
    return p.salary >= Math.min(25_000, Carreira.A.askSalary(c, abbr, p));
  });
  expect(kept).toEqual(Array(stay).fill(true));
});

test.each([
  ['promise', 3, 0],
  ['explain', -2, 2],
  ['train', -4, -3],
  ['list', -6, -5],
])('an athlete who never plays hears "%s"', (option, morale, bond) => {
  const wildcards = Carreira.M.wcOf(club()).map(({ p }) => p);
  const best = wildcards.toSorted((a, b) => b.pontuacao - a.pontuacao)[0]!;
  c.ath[best.nome]!.sem = 3;
  const id = Carreira.minutesCheck(c)!;
  expect(c.inbox[0]).toMatchObject({ def: 'minutos', title: `${best.nome} pede para conversar` });
  answer(c, id, option);
  const { mor, bond: now } = c.ath[best.nome]!;
  expect([mor.reduce((sum, { v }) => sum + v, 0), now - 40]).toEqual([morale, bond]);
  expect([best.nome in c.market.promises, best.nome in c.market.listed]).toEqual([
    option === 'promise',
    option === 'list',
  ]);
});

test('whoever has left the club asks for no more minutes', () => {
  const { nome } = club().roster.ATA[0]!;
  c.ath[nome]!.sem = 9;
  Carreira.minutesCheck(c);
  expect(openDecisions(c)).toMatchObject([{ data: { nome } }]);
  Carreira.A.release(c, c.user, nome);
  expect(openDecisions(c)).toEqual([]);
});
