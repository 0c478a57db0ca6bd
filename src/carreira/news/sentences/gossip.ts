import type { Position } from '#clubs';

/* What is said behind the scenes. Lists hold ways to say the same thing, which take turns. */

const V_D = { V: 'vitória', D: 'derrota' };
/** "vitória, derrota, derrota". */
const spoken = (form: readonly ('V' | 'D')[]): string =>
  form.map((result) => V_D[result]).join(', ') || 'sem jogos';

interface Benched {
  nome: string;
  pos: Position;
  jogos: number;
  club: string;
}
export const bench = {
  title: ({ nome, club }: Benched) => `${nome} perde espaço no ${club}`,
  lead: ({ jogos }: Benched) => `${jogos} jogos seguidos sem entrar, mesmo apto.`,
  body: [
    ({ nome, pos, jogos, club }) =>
      `${nome} (${pos}) está apto, mas ficou fora dos últimos ${jogos} jogos do ${club}, e o banco comprido já pesa no humor dele.`,
    ({ nome, pos, jogos, club }) =>
      `Não há lesão nem suspensão: ${nome} (${pos}) passou os últimos ${jogos} jogos do ${club} no banco, e o ânimo do atleta sente.`,
    ({ nome, pos, jogos, club }) =>
      `Em condições de jogar, ${nome} (${pos}) completou ${jogos} partidas seguidas sem sair do banco do ${club}. A espera mexe com o moral dele.`,
    ({ nome, pos, jogos, club }) =>
      `As últimas ${jogos} escalações do ${club} não tiveram ${nome} (${pos}). O atleta está à disposição, e a longa reserva pesa no humor.`,
    ({ nome, pos, jogos, club }) =>
      `O ${club} jogou ${jogos} vezes sem usar ${nome} (${pos}), que está inteiro. Quanto mais longo o banco, mais baixo o ânimo.`,
  ] satisfies ((one: Benched) => string)[],
};

export const protest = {
  title: (club: string) => `Torcida do ${club} perde a paciência`,
  lead: (fans: number) => `Confiança da arquibancada em ${fans} de 100.`,
  body: [
    (club) =>
      `A derrota deixou a torcida do ${club} em protesto, e com a arquibancada contra, cada novo tropeço pesa também na diretoria.`,
    (club) =>
      `A torcida do ${club} deixou a arena protestando contra a derrota. Sem o apoio das arquibancadas, perder de novo custa caro também com os dirigentes.`,
    (club) =>
      `Mais uma derrota, e os torcedores do ${club} passaram do apoio ao protesto. Daqui em diante, cada resultado ruim chega também à mesa da diretoria.`,
    (club) =>
      `O protesto tomou conta da arquibancada do ${club} depois da derrota. Os dirigentes escutam: com a torcida contra, todo novo revés desgasta o comando.`,
  ] satisfies ((club: string) => string)[],
  form: (club: string, form: readonly ('V' | 'D')[]) =>
    `Últimos jogos do ${club}: ${spoken(form)}.`,
};

export const rivalry = {
  title: (a: string, b: string) => `Nasce um clássico: ${a} × ${b}`,
  lead: 'Jogos decisivos e transferências aqueceram a rivalidade.',
  body: [
    (a, b) =>
      `De agora em diante, ${a} × ${b} vale mais: quem vence ganha moral e torcida, quem perde sente em dobro.`,
    (a, b) =>
      `O confronto entre ${a} e ${b} deixou de ser um jogo qualquer. A vitória passa a render moral e torcida; a derrota dói duas vezes.`,
    (a, b) =>
      `O próximo ${a} × ${b} já vale mais que a tabela: o vencedor sai com o grupo e a torcida em alta, e o perdedor paga em dobro.`,
    (a, b) =>
      `${a} e ${b} agora são rivais. Ganhar esse jogo anima elenco e arquibancada; perder pesa o dobro nos dois lugares.`,
  ] satisfies ((a: string, b: string) => string)[],
};

export const crisis = {
  title: (club: string, games: number) => `Crise no ${club}: ${games} derrotas seguidas`,
  lead: (patience: number) => `Diretoria com ${patience} de 100 de confiança no técnico.`,
  /** The user's coach is not named. */
  body: (club: string, games: number, coach: string | null) =>
    `O ${club} perdeu as últimas ${games} partidas. ${coach === null ? 'A diretoria acompanha de perto.' : `${coach} está sob pressão.`}`,
  morale: (label: string) => `Moral do grupo: ${label.toLowerCase()}.`,
};

export const streak = {
  title: (club: string, games: number) => `${club} embala: ${games} vitórias seguidas`,
  lead: (label: string) => `Moral do grupo ${label.toLowerCase()}.`,
  body: (club: string, games: number) =>
    `O ${club} venceu as últimas ${games} partidas e já é apontado como candidato.`,
};

export const shaky = {
  title: (coach: string, club: string) => `${coach} balança no ${club}`,
  lead: (patience: number) => `Confiança da diretoria em ${patience} de 100.`,
  body: [
    (coach, club) =>
      `A diretoria do ${club} perdeu a paciência com a campanha, e mais uma derrota pode custar o cargo de ${coach}.`,
    (coach, club) =>
      `A campanha do ${club} esgotou a paciência dos dirigentes, e ${coach} pode não resistir a outro tropeço.`,
    (coach, club) =>
      `Sem paciência com a campanha, a diretoria do ${club} deixou ${coach} por um fio: nova derrota pode significar troca de técnico.`,
    (coach, club) =>
      `O crédito de ${coach} com a diretoria do ${club} está no fim. Se vier outra derrota, o cargo corre risco.`,
  ] satisfies ((coach: string, club: string) => string)[],
};

export const friction = {
  title: (club: string) => `Clima pesado no vestiário do ${club}`,
  lead: (captain: string) => `O capitão ${captain} tem pouco entrosamento com o grupo.`,
  body: [
    (club) =>
      `Expulsões e pouco tempo juntos em quadra deixaram o elenco do ${club} em atrito. Treino coletivo e sequência de jogos refazem o entrosamento.`,
    (club) =>
      `No ${club}, quem joga lado a lado ainda se conhece pouco, e as expulsões não ajudaram. O caminho de volta passa por treino coletivo e partidas juntos.`,
    (club) =>
      `O grupo do ${club} se estranha, entre expulsões e falta de convivência. O remédio é conhecido: treinar em conjunto e repetir a escalação.`,
    (club) =>
      `Falta entrosamento ao ${club} depois de expulsões e de pouca sequência. Só mais treinos coletivos e jogos juntos aproximam o elenco.`,
  ] satisfies ((club: string) => string)[],
};

export const low = {
  title: (nome: string, club: string) => `${nome} vive momento difícil no ${club}`,
  lead: (label: string) => `Moral ${label.toLowerCase()}.`,
  body: [
    (nome) => `${nome} está abalado: resultados, banco e cobranças pesam no moral do atleta.`,
    (nome, club) =>
      `Os resultados, o tempo no banco e as cobranças derrubaram o ânimo de ${nome}, que atravessa fase difícil no ${club}.`,
    (nome) =>
      `A má fase de ${nome} é de ânimo, gasto por placares ruins, pouco espaço e muita cobrança.`,
    (nome, club) =>
      `Entre resultados, reserva e cobranças, ${nome} perdeu a confiança, e o moral baixo já preocupa o ${club}.`,
  ] satisfies ((nome: string, club: string) => string)[],
};
