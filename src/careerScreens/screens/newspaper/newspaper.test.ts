import { expect, test } from 'vitest';
import type { NewsItem } from '#carreira';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import { citedIn } from './cited.ts';
import { leadOf } from './newspaper.ts';

const story = (more: Partial<NewsItem>): NewsItem => ({
  ...{ id: 'n1', date: '2026-03-02', kind: 'resultado', title: '', lead: '', clubs: ['OKR'] },
  ...more,
});

test.each([
  ['Ana Lima decide.', ['Ana Lima']],
  ['Ana Lima decide; Ana assiste.', ['Ana Lima', 'Ana']],
  ['Anáfora, Mariana e Anas', []],
  ['(Ana)', ['Ana']],
  ['J. Cruz+ e Jo Cruz', ['J. Cruz+']],
])('"%s" names %j', (title, names) => {
  const c = makeCareer();
  const { roster } = c.world.teams.find(({ abbr }) => abbr === 'OKR')!;
  ['Ana', 'Ana Lima', 'J. Cruz+'].forEach((nome, i) => {
    roster.ATA[i] = { ...roster.ATA[0]!, nome };
  });
  expect(citedIn(c, story({ title })).map(({ p }) => p.nome)).toEqual(names);
});

test("the user's great story of the day leads, then any great one, then the newest", () => {
  const great = { big: true, body: ['…'] };
  const plain = story({ id: 'n9' });
  const theirs = story({ id: 'n8', ...great });
  const own = story({ id: 'n7', ...great, clubs: ['KIV'] });
  const old = story({ id: 'n2', ...great, clubs: ['KIV'], date: '2026-03-01' });
  expect(leadOf([plain, theirs, own], 'KIV')).toBe(own);
  expect(leadOf([plain, theirs, old], 'KIV')).toBe(theirs);
  expect(leadOf([plain, story({ big: true })], 'KIV')).toBe(plain);
});
