export const guide = {
  title: (season: number, favourite: string) =>
    `Guia da temporada ${season}: ${favourite} é o favorito`,
  lead: (club: string, place: number) => `O ${club} é apontado em ${place}º.`,
  order: (season: number, clubs: readonly string[]) =>
    `A imprensa fechou a aposta para a temporada ${season} pela força dos elencos depois do Draft: ${clubs.map((club, i) => `${i + 1}º ${club}`).join(', ')}.`,
  user: (club: string, place: number, goal?: string) =>
    `O ${club} aparece em ${place}º.${goal ? ` A meta da diretoria é ${goal.toLowerCase()}.` : ''}`,
  stakes: [
    'Terminar a Liga acima da aposta rende torcida; terminar abaixo faz a arquibancada reclamar.',
    'A aposta mexe com as arquibancadas: quem termina a Liga acima dela ganha torcida, quem fica abaixo ouve reclamação.',
    'No fim da Liga vem o acerto de contas: surpreender a imprensa traz torcedores, ficar devendo traz cobrança.',
    'O torcedor guarda esta página. Superar o palpite na Liga aumenta a torcida, e ficar abaixo dele esfria a arquibancada.',
  ],
  photo: (club: string) => `${club}, favorito da imprensa`,
};

interface Verdict {
  club: string;
  exp: number;
  got: number;
}
export const review = {
  surpriseTitle: (club: string) => `${club} supera a aposta da imprensa`,
  letDownTitle: (club: string) => `${club} fica abaixo do esperado`,
  lead: 'Balanço da Liga contra o guia da temporada.',
  surprise: ({ club, exp, got }: Verdict) =>
    `A grande surpresa foi o ${club}: apontado em ${exp}º, terminou em ${got}º.`,
  letDown: ({ club, exp, got }: Verdict) =>
    `A decepção ficou com o ${club}: apontado em ${exp}º, terminou em ${got}º.`,
  user: ({ club, exp, got }: Verdict) => `O ${club} era o ${exp}º da aposta e terminou em ${got}º.`,
};
