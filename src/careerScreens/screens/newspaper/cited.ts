import { type CareerState, Carreira, type NewsItem } from '#carreira';
import { athletesOf } from '#clubs';

type Athlete = NonNullable<ReturnType<typeof Carreira.A.playerOf>>;

/** How many athletes a story names at most. */
const MOST = 8;

/** The athletes whom a story is about, its photo's first. */
export function citedIn(c: CareerState, story: NewsItem): Athlete[] {
  const { title, lead, cap, body = [], clubs, ph } = story;
  let text = [title, lead, cap, ...body].filter(Boolean).join(' ');
  const names = c.world.teams
    .filter(({ abbr }) => clubs.length === 0 || clubs.includes(abbr))
    .flatMap(athletesOf)
    .map(({ athlete }) => athlete.nome)
    .sort((a, b) => b.length - a.length);
  const cited = new Set(ph?.k === 'face' ? [ph.nome] : []);
  for (const nome of names) {
    const pieces = text.split(nome);
    if (!standsWhole(pieces)) continue;
    cited.add(nome);
    // A shorter name within it is somebody else's.
    text = pieces.join(' ');
  }
  return [...cited].flatMap((nome) => Carreira.A.playerOf(c, nome) ?? []).slice(0, MOST);
}

/** Whether what stood between two pieces of a text was a word of its own there. */
const standsWhole = (pieces: readonly string[]): boolean =>
  pieces.some((after, i) => i > 0 && !/^\p{L}/u.test(after) && !/\p{L}$/u.test(pieces[i - 1]!));
