/*
 * Builds the clubs and athletes that the tests play with, from plain defaults or from a generator
 * with a fixed seed. The varied figures in `makeClubs` come from one sequence, so the order of the
 * calls is part of the data: an added draw shifts the numbers after it, and with them results that
 * tests expect.
 */
import type { Position, RosterPlayer, TeamRow } from '#clubs';
import { generator } from '#common';

const ABBRS = ['QVM', 'OKR', 'TZM', 'RXA', 'WBN', 'KIV', 'R8N', 'PRAX', 'JOP', 'HYT'];

/** An athlete with plain numbers; `changes` set the ones that matter. */
export function makeAthlete(nome: string, changes: Partial<RosterPlayer> = {}): RosterPlayer {
  // `changes` replace whole fields, so given `atributos` aren't merged with the empty ones.
  return {
    nome,
    numero: 1,
    jogos: 10,
    pontuacao: 10,
    salary: 0,
    contractSeasons: 1,
    category: 'WILDCARD',
    releaseClause: 0,
    permanentWildcard: false,
    pontuacaoOrigem: { cadastro: 10, planilha: 10, esquema: 2 },
    atributos: {},
    ...changes,
  };
}

export function makeClub(
  abbr: string,
  roster: Partial<TeamRow['roster']>,
  presidents: TeamRow['presidents'] = [],
): TeamRow {
  return {
    abbr,
    name: abbr,
    salaryCap: 0,
    transferBudget: 0,
    tolvarLeague: true,
    presidents,
    roster: { GOL: [], ZAG: [], MEI: [], ATA: [], ...roster },
  };
}

/** Ten clubs of sixteen athletes, the same every time. */
export function makeClubs(): TeamRow[] {
  const random = generator(7);
  // Both ends are included: `upTo(10)` gives 0 to 10, so `pontuacao` lies between 8 and 18.
  const upTo = (most: number) => Math.floor(random() * (most + 1));
  const squad = (abbr: string, pos: Position, size: number) =>
    Array.from({ length: size }, (_, i) => {
      const keeper = pos === 'GOL';
      return makeAthlete(`${pos} ${i + 1} ${abbr}`, {
        jogos: upTo(14),
        pontuacao: 8 + upTo(10),
        ...(keeper
          ? { defesas: upTo(90), cs: upTo(4) }
          : { gols: upTo(20), assistencias: upTo(12) }),
        atributos: keeper ? { reflexoGol: 8 + upTo(10) } : { shootout: 8 + upTo(10) },
      });
    });
  return ABBRS.map((abbr) => {
    // Squads are drawn before the president; 2 + 5 + 5 + 4 make sixteen.
    const roster = {
      GOL: squad(abbr, 'GOL', 2),
      ZAG: squad(abbr, 'ZAG', 5),
      MEI: squad(abbr, 'MEI', 5),
      ATA: squad(abbr, 'ATA', 4),
    };
    const president = { name: `Presidente ${abbr}`, goals: upTo(5), attempts: 6, games: 14 };
    return makeClub(abbr, roster, [{ ...president, pontuacao: 8 + upTo(10) }]);
  });
}
