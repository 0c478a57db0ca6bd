import { teamName } from '../core/readings.ts';
import { AWARDS } from '../history/index.ts';
import type { CareerState } from '../state/index.ts';
import { facePh } from './photos.ts';
import * as says from './sentences/farewell.ts';
import type { NewsStory } from './story.ts';
import { variety } from './variety.ts';

/** Games from which on people remember somebody, and how many others a story names. */
const KNOWN = 50;
const OTHERS = 4;

/** Looks back on the best known of those who stop playing; nothing when nobody knows them. */
export function farewell(c: CareerState, names: readonly string[]): NewsStory | null {
  const known = names
    .map((nome) => {
      const { club, pos, tot, hist } = c.ath[nome]!;
      return { nome, pos, tot, seasons: hist.length, club: club && teamName(c, club), abbr: club };
    })
    .filter(({ tot }) => tot.j >= KNOWN)
    .sort((a, b) => b.tot.j - a.tot.j);
  const [main, ...others] = known;
  if (!main) return null;
  const { nome, abbr } = main;
  const won = c.awards.flatMap(({ season, list }) =>
    list.flatMap((award) => (award.nome === nome ? { title: AWARDS[award.id], season } : [])),
  );
  const ph = facePh(c, nome);
  return {
    kind: 'bastidores',
    sec: 'bastidores',
    title: says.title(nome),
    lead: says.lead(main),
    clubs: abbr ? [abbr] : [],
    body: [
      variety(c)(says.body)(main),
      ...(won.length > 0 ? [says.awards(won)] : []),
      ...(others.length > 0 ? [says.others(others.slice(0, OTHERS))] : []),
    ],
    big: true,
    cap: nome,
    ...(ph && { ph }),
  };
}
