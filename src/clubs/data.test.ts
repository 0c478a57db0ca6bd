import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { round, slug } from '#common';
import {
  assetUrl,
  crestUrl,
  DATA_ROOT,
  POSITIONS,
  playerIdFor,
  readManagement,
  readPortraits,
  readRegister,
} from './index.ts';

/** The app page's folder, from which the game addresses its files. */
const PAGE = new URL('../../assets/scratchpad/velbo-nimbra-mvp/', import.meta.url);
const fileAt = (address: string) => fileURLToPath(new URL(address, PAGE));
const content = (name: string) => JSON.parse(readFileSync(fileAt(DATA_ROOT + name), 'utf8'));

const { teams } = readRegister(content('teams.json'));
const management = readManagement(content('gestao.json'));
const portraits = readPortraits(content('faces.json')).players;

const clubs = teams.map((team) => ({
  ...team,
  athletes: POSITIONS.flatMap((pos) =>
    team.roster[pos].map((athlete) => ({
      gols: 0,
      assistencias: 0,
      defesas: 0,
      cs: 0,
      ...athlete,
      pos,
      id: playerIdFor(team.abbr, athlete.nome),
      wildcard: athlete.category === 'WILDCARD',
    })),
  ),
}));
type Club = (typeof clubs)[number];
type Athlete = Club['athletes'][number];
const athletes = clubs.flatMap((club) => club.athletes);

const total = <T>(items: T[], value: (item: T) => number) =>
  items.reduce((sum, item) => sum + value(item), 0);
const mean = (values: number[]) => total(values, (value) => value) / values.length;
const within = (value: number, low: number, high: number) => value >= low && value <= high;
const unique = (values: unknown[]) => new Set(values).size === values.length;
const games = (club: Club) => Math.max(...club.athletes.map(({ jogos }) => jogos));
const payroll = (club: Club) => total(club.athletes, ({ salary }) => salary);
const strength = (club: Club) =>
  mean(club.athletes.filter(({ wildcard }) => wildcard).map(({ pontuacao }) => pontuacao));

const namesakes = (nome: string) => athletes.filter((other) => slug(other.nome) === slug(nome));

const FAMOUS = new Set(
  `adriano bebeto cafu careca casagrande casemiro dida didi dunga endrick falcao ferrao gabigol
  ganso garrincha grafite hulk jairzinho juninho kaka neymar pato pele raphinha richarlison rivaldo
  rivellino robinho rodrygo romario ronaldinho ronaldo socrates taffarel tostao vampeta vinicius
  zagallo zico`.split(/\s+/),
);
const isFamous = (word: string) => FAMOUS.has(word);

const ATHLETE_RULES: [rule: string, holds: (athlete: Athlete) => boolean][] = [
  ['a name that ids and shirts can carry', ({ nome }) => /^[^|:]+ [^|:\d ]{1,14}$/.test(nome)],
  ['no name of the real game', ({ nome }) => !slug(nome).split('-').some(isFamous)],
  ['a name nobody else has', ({ nome }) => namesakes(nome).length === 1],
  [
    'a rating that is the mean of his attributes',
    ({ pontuacao, atributos }) => pontuacao === round(mean(Object.values(atributos)), 4),
  ],
  [
    'a contract that fits his category',
    ({ wildcard, salary, contractSeasons, releaseClause }) =>
      wildcard
        ? within(salary, 5_000, 60_000) &&
          salary % 1000 === 0 &&
          (within(contractSeasons, 1, 4) || contractSeasons === 99) &&
          releaseClause === salary * 8 * Math.min(contractSeasons, 4)
        : salary + contractSeasons + releaseClause === 0,
  ],
  ['clean sheets only in his games', ({ cs, jogos }) => cs <= jogos],
  ['a portrait in the table', ({ id }) => Object.hasOwn(portraits, id)],
];

const CLUB_RULES: [rule: string, holds: (club: Club) => boolean][] = [
  ['about sixteen athletes', ({ athletes }) => within(athletes.length, 15, 17)],
  [
    'six wildcards, one or more in every position',
    ({ athletes }) => {
      const wildcards = athletes.filter(({ wildcard }) => wildcard);
      return wildcards.length === 6 && new Set(wildcards.map(({ pos }) => pos)).size === 4;
    },
  ],
  [
    'a wildcard and a draftee in goal',
    ({ roster: { GOL } }) => GOL.length === 2 && GOL[0]!.category !== GOL[1]!.category,
  ],
  ['a shirt number for everyone', ({ athletes }) => unique(athletes.map(({ numero }) => numero))],
  ['wages under the cap', (club) => club.salaryCap === 200_000 && payroll(club) < club.salaryCap],
  [
    'a fair budget in whole thousands',
    ({ transferBudget }) =>
      within(transferBudget, 600_000, 1_500_000) && transferBudget % 1000 === 0,
  ],
  [
    'about three goals a game',
    (club) => within(total(club.athletes, (a) => a.gols) / games(club), 2, 4),
  ],
  [
    'fewer assists than goals',
    ({ athletes }) => total(athletes, (a) => a.assistencias) < total(athletes, (a) => a.gols),
  ],
  [
    'several saves a game',
    (club) => within(total(club.athletes, (a) => a.defesas) / games(club), 3, 9),
  ],
  [
    'presidents who take penalties',
    ({ presidents }) => presidents.every((p) => p.attempts > 0 && p.goals <= p.attempts),
  ],
  [
    'the same presidents in both files',
    ({ abbr, presidents }) =>
      presidents.map(({ name }) => name).join() ===
      management.presidents
        .filter((p) => p.clubAbbr === abbr)
        .map(({ name }) => name)
        .join(),
  ],
  ['one coach', ({ abbr }) => management.coaches.filter((c) => c.clubAbbr === abbr).length === 1],
];

test.each(ATHLETE_RULES)('every athlete has %s', (_, holds) => {
  expect(athletes.filter((athlete) => !holds(athlete)).map(({ id }) => id)).toEqual([]);
});

test.each(CLUB_RULES)('every club has %s', (_, holds) => {
  expect(clubs.filter((club) => !holds(club)).map(({ abbr }) => abbr)).toEqual([]);
});

test('the clubs stand in the order that draws and saves depend on', () => {
  expect(clubs.map(({ abbr, name }) => `${abbr} ${name}`)).toEqual([
    'QVM Quevam',
    'OKR Okaru',
    'TZM Tazmel',
    'RXA Ruxaro',
    'WBN Wobrane',
    'KIV Kivora',
    'R8N R8N',
    'PRAX Prax',
    'JOP Jopalos',
    'HYT Hulvex',
  ]);
});

test('the league has stars and squad men, rich and poor', () => {
  const ratings = athletes.map(({ pontuacao }) => pontuacao).sort((a, b) => a - b);
  const usual = ratings.filter((rating) => within(rating, 8, 17));
  expect(usual.length / ratings.length).toBeGreaterThan(0.9);
  expect(ratings.at(-5)! - ratings[5]!).toBeGreaterThan(5);

  const strengths = clubs.map(strength);
  expect(Math.max(...strengths) - Math.min(...strengths)).toBeGreaterThan(2);
  expect(clubs.filter((club) => payroll(club) < 140_000).length).toBeGreaterThan(1);
  expect(within(athletes.filter((a) => a.contractSeasons === 99).length, 1, 10)).toBe(true);
});

test('every portrait is a small square picture on the one background', async () => {
  const staff = [...management.presidents, ...management.coaches];
  expect(staff.filter(({ face }) => !face).map(({ name }) => name)).toEqual([]);
  const faces = [...Object.values(portraits), ...staff.map(({ face }) => face!)];
  expect(unique(faces)).toBe(true);
  const corners = await Promise.all(
    faces.map(async (face) => {
      const picture = sharp(fileAt(assetUrl(face))).raw();
      const { data, info } = await picture.toBuffer({ resolveWithObject: true });
      return { face, size: [info.width, info.height], colour: [...data.subarray(0, 3)] };
    }),
  );
  const [first] = corners;
  const strange = corners.filter(
    ({ size, colour }) =>
      size.join() !== '256,256' ||
      colour.some((channel, i) => Math.abs(channel - first!.colour[i]!) > 4),
  );
  expect(strange).toEqual([]);
});

test.each(clubs)('the crest of $abbr is large and transparent', async ({ abbr }) => {
  const crest = sharp(fileAt(crestUrl(abbr)!));
  expect(await crest.metadata()).toMatchObject({ width: 512, height: 512, hasAlpha: true });
  expect((await crest.stats()).isOpaque).toBe(false);
});
