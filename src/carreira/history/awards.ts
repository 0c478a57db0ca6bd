import { byPosition, POSITIONS } from '#clubs';
import { compareTexts, keysOf, round } from '#common';
import { playerOf } from '../athletes/index.ts';
import { ownMorale } from '../athletes/morale.ts';
import { meanOf } from '../athletes/records.ts';
import { counted, decimal } from '../base/index.ts';
import type { AthleteCareer, AwardId, CareerState, SeasonAwards } from '../state/index.ts';
import { AWARDS, RULES } from './rules.ts';

interface Candidate extends Pick<AthleteCareer, 'pos' | 's'> {
  nome: string;
  club: string;
  /** His mean rating of the season to a tenth, and how far it is above the others' in his position. */
  avg: number;
  ahead: number;
  /** He has played enough games for the awards that go by ratings. */
  eligible: boolean;
  drafted: boolean;
}

interface Award {
  goesTo(candidate: Candidate): boolean;
  /** The highest wins, then the highest `tie`. */
  key(candidate: Candidate): number;
  tie(candidate: Candidate): number;
  /** Why he got it. */
  txt(candidate: Candidate): string;
}

/** Keepers are rated higher than others, and would always be the best. */
const ahead = (one: Candidate): number => one.ahead;
const involvement = ({ s }: Candidate): number => s.g + s.a;
const fewerGames = ({ s }: Candidate): number => -s.j;
const shotsOf = ({ s }: Candidate): number => s.def + s.gs;
const saveRate = (keeper: Candidate): number => keeper.s.def / shotsOf(keeper);

const RULEBOOK: Readonly<Record<AwardId, Award>> = {
  mvp: {
    goesTo: ({ eligible }) => eligible,
    key: ahead,
    tie: involvement,
    txt: ({ avg, s }) => `média ${decimal(avg)} em ${counted(s.nn, 'jogo', 'jogos')}`,
  },
  artilheiro: {
    goesTo: ({ s }) => s.g > 0,
    key: ({ s }) => s.g,
    tie: fewerGames,
    txt: ({ s }) => `${counted(s.g, 'gol', 'gols')} em ${counted(s.j, 'jogo', 'jogos')}`,
  },
  garcom: {
    goesTo: ({ s }) => s.a > 0,
    key: ({ s }) => s.a,
    tie: fewerGames,
    txt: ({ s }) => counted(s.a, 'assistência', 'assistências'),
  },
  paredao: {
    goesTo: (one) => one.pos === 'GOL' && shotsOf(one) >= RULES.gkSample,
    key: (keeper) => round(saveRate(keeper), 3),
    tie: ({ s }) => s.def,
    txt: (keeper) =>
      `${round(saveRate(keeper) * 100)}% de defesas · ${counted(keeper.s.def, 'defesa', 'defesas')}`,
  },
  revelacao: {
    goesTo: ({ eligible, drafted }) => eligible && drafted,
    key: ahead,
    tie: involvement,
    txt: ({ avg }) => `média ${decimal(avg)} · do Draft`,
  },
};

/** Those who may get an award, the one who does first. */
const ranked = (award: Award, candidates: readonly Candidate[]): Candidate[] =>
  candidates
    .filter(award.goesTo)
    .sort(
      (a, b) =>
        award.key(b) - award.key(a) || award.tie(b) - award.tie(a) || compareTexts(a.nome, b.nome),
    );

/** The best by the same measure as the best of all, who is one of them. */
function teamOfTheSeason(candidates: readonly Candidate[]): SeasonAwards['selecao'] {
  const best = ranked(RULEBOOK.mvp, candidates);
  return POSITIONS.flatMap((position) =>
    best
      .filter(({ pos }) => pos === position)
      .slice(0, RULES.selecao[position])
      .map((one): SeasonAwards['selecao'][number] => [position, one.nome, one.club, one.avg]),
  );
}

/** Whoever played for a club this season; `min` rated games make him eligible. */
function candidatesOf(c: CareerState): { pool: Candidate[]; min: number } {
  const played = Object.entries(c.ath).filter(([, { club, s }]) => club !== null && s.j > 0);
  const busiest = Math.max(0, ...played.map(([, { s }]) => s.nn));
  const min = Math.max(RULES.minGames, round(RULES.minFrac * busiest));
  const pool = played.map(([nome, { club, pos, s }]): Omit<Candidate, 'ahead'> => {
    const rostered = playerOf(c, nome);
    return {
      nome,
      club: club!,
      pos,
      s,
      avg: round(meanOf(s) ?? 0, 1),
      eligible: s.nn >= min,
      drafted: rostered !== null && rostered.p.category !== 'WILDCARD',
    };
  });
  const usual = byPosition((position) => {
    const peers = pool.filter(({ pos, eligible }) => eligible && pos === position);
    return peers.reduce((sum, { avg }) => sum + avg, 0) / Math.max(1, peers.length);
  });
  return { pool: pool.map((one) => ({ ...one, ahead: one.avg - usual[one.pos] })), min };
}

/** Gives the awards of a season, once, while the athletes still have its numbers. */
export function awards(c: CareerState, season: number): SeasonAwards | null {
  if (c.awards.some((given) => given.season === season)) return null;
  const { pool, min } = candidatesOf(c);
  if (pool.length === 0) return null;
  const list = keysOf(AWARDS).flatMap((id) => {
    const [winner] = ranked(RULEBOOK[id], pool);
    if (!winner) return [];
    const { nome, club, pos } = winner;
    return { id, nome, club, pos, txt: RULEBOOK[id].txt(winner) };
  });
  for (const { nome } of list) {
    ownMorale(c, c.ath[nome]!, RULES.moral, 'prêmio', RULES.moralDias);
  }
  const given = { season, list, selecao: teamOfTheSeason(pool), min };
  c.awards.push(given);
  return given;
}
