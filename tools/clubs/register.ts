import { createHash } from 'node:crypto';
import { KEEPER_FIELDS, OUTFIELD_FIELDS, POSITIONS, type RegisterFile, readRegister } from '#clubs';
import { CLUBS, type Club } from './clubs.ts';
import { contractsOf } from './contracts.ts';
import { presidentRecord, seasonOf } from './season.ts';
import { squadOf } from './squad.ts';

const ATTRIBUTE_SCHEME = 2;
const SALARY_CAP = 200_000;

function rosterOf(club: Club) {
  const squad = squadOf(club);
  const contracts = contractsOf(club, squad);
  const season = seasonOf(club, squad);
  const athletes = squad.map(({ pontuacao, ...athlete }, i) => ({
    ...athlete,
    ...season[i],
    ...contracts[i],
    pontuacao,
    pontuacaoOrigem: { cadastro: pontuacao, planilha: pontuacao, esquema: ATTRIBUTE_SCHEME },
  }));
  return Object.fromEntries(POSITIONS.map((pos) => [pos, athletes.filter((a) => a.pos === pos)]));
}

/** The content of `teams.json`, checked by the reader that the game uses. */
export function makeRegister(): RegisterFile {
  const teams = CLUBS.map((club) => ({
    abbr: club.abbr,
    name: club.name,
    salaryCap: SALARY_CAP,
    transferBudget: club.transferBudget,
    tolvarLeague: club.tolvarLeague,
    presidents: club.presidents.map((president) => presidentRecord(president, club)),
    roster: rosterOf(club),
  }));
  const athletes = teams.flatMap((team) => Object.values(team.roster).flat()).length;
  return readRegister({
    schemaVersion: 2,
    atributosBase: {
      esquema: ATTRIBUTE_SCHEME,
      origem: 'Liga Torvane',
      aba: 'Atletas',
      sha256: createHash('sha256').update(JSON.stringify(CLUBS)).digest('hex'),
      escala: { min: 0, max: 20, confirmadaPor: 'Liga Torvane' },
      importadoEm: '2026-01-12',
      camposGoleiro: KEEPER_FIELDS,
      camposLinha: OUTFIELD_FIELDS,
      atletasComAtributos: athletes,
      notaDerivada: {
        regra: 'média simples dos atributos da posição',
        precisao: 4,
        atletasRecalculados: athletes,
      },
    },
    teams,
  });
}
