import { athleteKey, athletesOf } from '#clubs';
import { isWornOut } from '../../athletes/ageing.ts';
import { fresh, score } from '../../athletes/index.ts';
import { leaveClub } from '../../athletes/leaveClub.ts';
import { seasonOf } from '../../base/index.ts';
import { note } from '../../core/journals.ts';
import { RULES } from '../../draft/index.ts';
import { farewell } from '../../news/index.ts';
import type { AthleteCareer, CareerState } from '../../state/index.ts';
import { publish } from '../publish.ts';

/** Seasons without a club after which an athlete gives up. */
const PATIENCE = 2;

/** Any newcomer is as good as those whose time is over. */
const [WEAKEST_PROSPECT] = RULES.score;

function isForgotten({ season }: CareerState, { last, perfil }: AthleteCareer): boolean {
  const active = last === null ? (perfil?.desde ?? 1) - 1 : seasonOf(last);
  return season - 1 - active >= PATIENCE;
}

/** Of whoever stops, only what he has achieved is kept. */
function stopPlaying(c: CareerState, nome: string) {
  const record = c.ath[nome]!;
  const { club, pos, tot } = record;
  if (club !== null) {
    leaveClub(c, club, nome);
    delete c.dev[athleteKey(club, nome)];
  }
  delete c.draft.pool[nome];
  c.free = c.free.filter((agent) => agent.nome !== nome);
  for (const known of [c.trn.att, c.trn.nota, c.trn.led, c.market.scout, c.market.seen]) {
    delete known[nome];
  }
  if (tot.j === 0) delete c.ath[nome];
  else c.ath[nome] = { ...fresh(null, pos), tot, fim: c.season - 1 };
}

/** At the end of a season, the old and those whom nobody wants make room for others. */
export function farewells(c: CareerState) {
  const old = c.world.teams.flatMap((club) =>
    athletesOf(club).filter(
      ({ athlete }) =>
        isWornOut(c.ath[athlete.nome]!) || score(c, club.abbr, athlete) < WEAKEST_PROSPECT,
    ),
  );
  const clubless = [...Object.keys(c.draft.pool), ...c.free.map(({ nome }) => nome)];
  const leaving = [
    ...old.map(({ athlete }) => athlete.nome),
    ...clubless.filter((nome) => isForgotten(c, c.ath[nome]!)),
  ];
  publish(c, farewell(c, leaving));
  for (const nome of leaving) {
    if (c.ath[nome]!.club === c.user) {
      const body = 'As pernas não acompanham mais. A vaga no elenco está aberta.';
      note(c, 'vestiario', `${nome} encerra a carreira`, body, { important: true });
    }
    stopPlaying(c, nome);
  }
}
