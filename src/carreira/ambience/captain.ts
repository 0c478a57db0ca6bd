import { athletesOf, findClub, type RosterPlayer, type TeamRow } from '#clubs';
import { compareTexts } from '#common';
import { playerOf, score } from '../athletes/index.ts';
import type { Refusal } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';

/** Of an athlete with a record: what he has played, his bond with the coach, how good he is. */
function leadershipIn(c: CareerState, abbr: string, player: RosterPlayer): number {
  const record = c.ath[player.nome];
  if (!record) return 0;
  const ability = score(c, abbr, player) / 2;
  return record.tot.j + record.bond / 4 + ability + (player.category === 'WILDCARD' ? 2 : 0);
}

export function leadership(c: CareerState, abbr: string, nome: string): number {
  const found = playerOf(c, nome);
  return found ? leadershipIn(c, abbr, found.p) : 0;
}

/** A club's athletes, the strongest leader first. */
const leadersOf = (c: CareerState, club: TeamRow) =>
  athletesOf(club)
    .map(({ athlete }) => ({ athlete, value: leadershipIn(c, club.abbr, athlete) }))
    .sort((a, b) => b.value - a.value);

/** Whom a squad would choose itself. */
export function pickCaptain(c: CareerState, abbr: string): string | null {
  const club = findClub(c.world, abbr);
  const leaders = club ? leadersOf(c, club) : [];
  const [first, ...others] = leaders.filter(
    ({ athlete }) => !athlete.isThirteenth && c.ath[athlete.nome],
  );
  if (!first) return null;
  const equals = [first, ...others.filter(({ value }) => value === first.value)];
  return equals.map(({ athlete }) => athlete.nome).sort(compareTexts)[0]!;
}

export function leadershipLabel(c: CareerState, nome: string): string | null {
  const abbr = c.ath[nome]?.club;
  const club = abbr && findClub(c.world, abbr);
  if (!club) return null;
  if (c.clubs[abbr]?.captain === nome) return 'Capitão';
  const place = leadersOf(c, club).findIndex(({ athlete }) => athlete.nome === nome) + 1;
  if (place <= 3) return 'Alta';
  return place <= 7 ? 'Média' : 'Baixa';
}

/** The user gives somebody of his squad the armband. */
export function setCaptain(
  c: CareerState,
  nome: string,
): { ok: true; nome: string; old: string | null } | Refusal {
  const club = c.clubs[c.user];
  if (!club || c.ath[nome]?.club !== c.user) return { error: 'Só atleta do seu elenco' };
  const old = club.captain;
  club.captain = nome;
  return { ok: true, nome, old };
}
