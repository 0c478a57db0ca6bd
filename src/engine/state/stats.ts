export interface TeamStats {
  shots: number;
  shotsOnTarget: number;
  passes: number;
  saves: number;
  /** Regulation seconds. */
  possession: number;
}

export const emptyTeamStats = (): TeamStats => ({
  shots: 0,
  shotsOnTarget: 0,
  passes: 0,
  saves: 0,
  possession: 0,
});

/** What an athlete did in this match. */
export interface AthleteStats {
  gols: number;
  assistencias: number;
  finalizacoes: number;
  finalizacoesCertas: number;
  passes: number;
  passesCertos: number;
  desarmes: number;
  interceptacoes: number;
  dribles: number;
  driblesCertos: number;
  defesas: number;
  defesasDificeis: number;
  /** Points conceded in goal: a goal worth two counts 2. */
  golsSofridos: number;
  faltasCometidas: number;
  faltasSofridas: number;
  amarelos: number;
  vermelhos: number;
  /** Regulation seconds on the pitch. */
  segundos: number;
}

export const emptyStats = (): AthleteStats => ({
  gols: 0,
  assistencias: 0,
  finalizacoes: 0,
  finalizacoesCertas: 0,
  passes: 0,
  passesCertos: 0,
  desarmes: 0,
  interceptacoes: 0,
  dribles: 0,
  driblesCertos: 0,
  defesas: 0,
  defesasDificeis: 0,
  golsSofridos: 0,
  faltasCometidas: 0,
  faltasSofridas: 0,
  amarelos: 0,
  vermelhos: 0,
  segundos: 0,
});
