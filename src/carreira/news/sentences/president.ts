export const title = (nome: string, club: string): string =>
  `Presidente ${nome} marca pelo ${club}`;
export const lead = (opponent: string): string => `Gol na partida contra o ${opponent}.`;
export const body = (nome: string, club: string, won: boolean): string =>
  `${nome} foi para a cobrança e marcou pelo ${club}, ${won ? 'que venceu o jogo' : 'mas não evitou a derrota'}.`;
export const photo = (nome: string, club: string): string => `${nome}, presidente do ${club}`;
