/** Why the days stop, and what the user reads then. */
export const STOP_LABEL = {
  jogo: 'Dia de jogo',
  decisao: 'Decisão pendente',
  fase: 'Rodada jogada',
  demissao: 'Demitido',
  mensagem: 'Mensagem nova',
  renovacao: 'Renovação',
  janela: 'Janela',
  mercado: 'Mercado',
  hora: 'Último dia',
  draft: 'Draft',
  tryout: 'Try-out',
} as const;
export type Stop = keyof typeof STOP_LABEL;
