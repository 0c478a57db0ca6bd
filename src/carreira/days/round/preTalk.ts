import { athletesOf, type RosterPlayer } from '#clubs';
import { moveBond } from '../../athletes/bond.ts';
import { available, RULES } from '../../athletes/index.ts';
import { ownMorale } from '../../athletes/morale.ts';
import type { Refusal } from '../../base/index.ts';
import { nextUserMatch } from '../../core/calendar.ts';
import { clubOf } from '../../core/readings.ts';
import type { AthleteCareer, CareerState } from '../../state/index.ts';

const { pretalk } = RULES;

/** What the user can say before his match: ids and labels. */
export const PRETALK = [
  ['semMedo', 'Jogar sem medo'],
  ['pressionar', 'Pressionar desde o começo'],
  ['estrela', 'Esse jogo é seu'],
  ['aproveitar', 'Aproveitem o jogo'],
] as const;
type ToneId = (typeof PRETALK)[number][0];

const isTone = (id: string): id is ToneId => PRETALK.some(([tone]) => tone === id);

interface Listener {
  athlete: RosterPlayer;
  record: AthleteCareer;
}

/** Those of the user's squad who could play today. */
function listeners(c: CareerState): Listener[] {
  return athletesOf(clubOf(c, c.user)).flatMap(({ athlete }) => {
    const record = c.ath[athlete.nome];
    return record && available(c, athlete.nome) ? [{ athlete, record }] : [];
  });
}

/** Whom "Esse jogo é seu" is said to: who trusts the coach most. */
export function preTalkStar(c: CareerState): RosterPlayer | null {
  const [star] = listeners(c).sort(
    (a, b) => b.record.bond - a.record.bond || b.athlete.pontuacao - a.athlete.pontuacao,
  );
  return star?.athlete ?? null;
}

/** How an athlete takes it. */
export interface Reaction {
  nome: string;
  /** What it does to his morale. */
  delta: number;
  /** His bond with the coach. */
  laco: number;
}

export function preTalkPreview(c: CareerState, tone: string): Reaction[] {
  if (!isTone(tone)) return [];
  const { base, forte, fraco } = pretalk[tone];
  const star = tone === 'estrela' ? preTalkStar(c) : null;
  return listeners(c).map(({ athlete, record: { bond } }) => {
    const trust = bond >= pretalk.strong ? forte : bond <= pretalk.weak ? fraco : 0;
    const delta = athlete === star ? pretalk.estrela.escolhido : base + trust;
    return { nome: athlete.nome, delta, laco: bond };
  });
}

/** Names the talk before the user's next match. */
function keyOf(c: CareerState): string | null {
  const match = nextUserMatch(c);
  return match && `pre:${c.season}:${c.comp.kind}:${match.fixture.id}`;
}

/** The tone in which he has already talked. */
export function preTalkDone(c: CareerState): string | null {
  const key = keyOf(c);
  const tone = key && c.processed[key];
  return typeof tone === 'string' ? tone : null;
}

/** The user talks to his squad on the day of a match, once. */
export function preTalk(
  c: CareerState,
  tone: string,
): { ok: true; tone: string; star: string | null; reacoes: Reaction[] } | Refusal {
  if (nextUserMatch(c)?.date !== c.date) return { error: 'Só no dia do jogo' };
  if (preTalkDone(c)) return { error: 'A conversa desta partida já aconteceu' };
  const reacoes = preTalkPreview(c, tone);
  if (reacoes.length === 0) return { error: 'Tom desconhecido' };
  const star = tone === 'estrela' ? (preTalkStar(c)?.nome ?? null) : null;
  for (const { nome, delta } of reacoes) {
    const record = c.ath[nome]!;
    ownMorale(c, record, delta, 'preleção', 1);
    moveBond(record, Math.sign(delta));
  }
  c.processed[keyOf(c)!] = tone;
  return { ok: true, tone, star, reacoes };
}
