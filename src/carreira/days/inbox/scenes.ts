import type { Position } from '#clubs';
import { round } from '#common';
import { counted } from '../../base/index.ts';
import { RULES } from '../../market/index.ts';
import type { DecisionKind } from '../../state/index.ts';

const { contract } = RULES;

/** What the user's words move. */
export interface Effects {
  /** Morale of his squad, until the season turns. */
  team?: number;
  /** Patience of his board. */
  board?: number;
  /** His fans. */
  fans?: number;
  /** Morale of the opponent's squad, for a while. */
  opp?: number;
  /** The rivalry with the opponent. */
  rival?: true;
  /** Morale of the athlete who is spoken about, for a while. */
  player?: number;
}

export interface SceneOption {
  id: string;
  label: string;
  /** What comes of it, in words. */
  effect: string;
  moves: Effects;
}
export interface Scene {
  eyebrow: string;
  title: string;
  text: string;
  options: SceneOption[];
}

/** What each scene is written from. Clubs and people by name, `oppAbbr` for the rules. */
export interface SceneData extends Record<DecisionKind, object> {
  kickoff: { club: string };
  ivImprensa: { club: string };
  ivDiretoria: { club: string; president: string; goal: string };
  /** `score` begins with the opponent's goals. */
  pressLoss: { score: string; opp: string };
  matchballLoss: {
    score: string;
    opp: string;
    /** It went to the shootout, and no Match Ball was played. */
    shootout?: boolean;
  };
  presidentPressure: { president: string; club: string };
  renewal: {
    nome: string;
    pos: Position;
    nota: string;
    /** Games in his career, and his mean rating in them. */
    jogos: number;
    media: string | null;
    pede: string;
    /** What he would get, and for how long. */
    salario: string;
    temporadas: number;
    /** The least that he would stay for, when the club can't pay it. */
    minimo?: string | null;
    /** The club can do without him. */
    libera: boolean;
  };
  streak: { wins: number; club: string };
  pressWin: { opp: string; oppAbbr: string; mvp: string | null };
  prePress: { opp: string; oppAbbr: string; classic: boolean; why: string };
  minutos: {
    nome: string;
    pos: Position;
    jogos: number;
    /** He is a wildcard, and not for sale yet. */
    wc: boolean;
  };
}

const option = (id: string, label: string, effect: string, moves: Effects = {}): SceneOption => ({
  id,
  label,
  effect,
  moves,
});

/** Whoever signs for a season in February would wonder in May. */
const LENGTHS = 'Liga e Copa contam uma temporada de contrato cada.';

/** The scenes in which the user has to say something. */
export const DEFS: { [Kind in DecisionKind]: (data: SceneData[Kind]) => Scene } = {
  kickoff: ({ club }) => ({
    eyebrow: 'Primeiro dia · vestiário',
    title: 'O grupo espera a sua primeira palavra',
    text: `Elenco reunido no ${club}. Antes do primeiro treino, todo mundo olha para o técnico. O que você diz?`,
    options: [
      option(
        'listen',
        'Ouvir o grupo antes de decidir',
        'Moral do elenco sobe; a diretoria observa.',
        { team: 3 },
      ),
      option(
        'demand',
        'Cobrar intensidade desde o primeiro treino',
        'Diretoria aprova; parte do elenco resiste.',
        { team: -2, board: 3 },
      ),
      option(
        'promise',
        'Prometer títulos à torcida',
        'Vestiário empolga; a diretoria não gosta de promessa pública.',
        { team: 4, board: -4 },
      ),
    ],
  }),

  ivImprensa: ({ club }) => ({
    eyebrow: 'Entrevista de apresentação · imprensa',
    title: `“Qual é a meta do ${club} nesta temporada?”`,
    text: 'Primeira coletiva. A resposta vira manchete e chega ao vestiário e à presidência.',
    options: [
      option(
        'humble',
        'Crescer jogo a jogo, sem prometer nada',
        'Diretoria gosta da cautela; elenco neutro.',
        { team: 1, board: 2 },
      ),
      option(
        'bold',
        'Brigar pelo título desde a primeira rodada',
        'Elenco empolga; diretoria teme a cobrança.',
        { team: 3, board: -2 },
      ),
      option('evasive', 'Falar só depois do primeiro jogo', 'Sem efeito, mas a imprensa registra.'),
    ],
  }),

  ivDiretoria: ({ club, president, goal }) => ({
    eyebrow: 'Entrevista · diretoria',
    title: `${president} quer uma meta oficial`,
    text: `A presidência do ${club} pede um compromisso para a temporada: ${goal.toLowerCase()}.`,
    options: [
      option('accept', 'Aceitar a meta', 'Confiança da diretoria sobe; pressão no elenco.', {
        board: 4,
        team: -1,
      }),
      option(
        'negotiate',
        'Negociar: evolução do elenco primeiro',
        'Equilíbrio entre diretoria e vestiário.',
        { board: 1, team: 1 },
      ),
      option('refuse', 'Recusar metas públicas', 'Vestiário fecha com você; diretoria não gosta.', {
        board: -3,
        team: 3,
      }),
    ],
  }),

  pressLoss: ({ score, opp }) => ({
    eyebrow: 'Coletiva após a derrota',
    title: `Derrota por ${score} para o ${opp}. A imprensa pergunta: de quem foi a culpa?`,
    text: 'Sua resposta chega ao vestiário antes de você.',
    options: [
      option(
        'blame',
        'Assumir a responsabilidade',
        'O grupo fecha com o técnico; a torcida respeita.',
        { team: 3, fans: 1 },
      ),
      option(
        'referee',
        'Reclamar da arbitragem',
        'Torcida compra a briga; diretoria não gosta da polêmica.',
        { team: -1, board: -1, fans: 2 },
      ),
      option('players', 'Cobrar o elenco em público', 'Diretoria gosta; o vestiário sente.', {
        team: -3,
        board: 2,
      }),
      option('next', 'Falar só do próximo jogo', 'Diretoria aprova; a torcida segue desconfiada.', {
        board: 1,
        fans: -1,
      }),
    ],
  }),

  matchballLoss: ({ opp, shootout }) => ({
    eyebrow: 'Vestiário abalado',
    title: `Perdido no ${shootout ? 'shootout' : 'Match Ball'} contra o ${opp}`,
    text: 'O grupo saiu calado. Como você conduz a semana?',
    options: [
      option('extra', 'Treino extra de decisão', 'Moral sobe um pouco; diretoria aprova.', {
        team: 2,
        board: 1,
      }),
      option('rest', 'Folga e conversa individual', 'Moral sobe mais; diretoria estranha.', {
        team: 3,
        board: -2,
      }),
    ],
  }),

  presidentPressure: ({ president, club }) => ({
    eyebrow: 'Presidência cobra',
    title: `${president} quer resultado já`,
    text: `Depois da rodada, a presidência do ${club} chama o técnico e cobra uma resposta pública.`,
    options: [
      option(
        'accept',
        'Aceitar a cobrança e prometer reação',
        'Diretoria alivia; o vestiário sente a pressão.',
        { team: -2, board: 3 },
      ),
      option(
        'reply',
        'Defender o elenco em público',
        'Vestiário fecha com você; vira polêmica com a presidência.',
        { team: 3, board: -3 },
      ),
    ],
  }),

  renewal: ({ nome, pos, nota, jogos, media, pede, salario, temporadas, minimo, libera }) => {
    const games = counted(jogos, 'jogo', 'jogos');
    const past = jogos > 0 ? `média ${media} em ${games}` : 'sem jogos na carreira';
    const length = counted(temporadas, 'temporada', 'temporadas');
    const accepts = salario === pede ? '' : ` Para ficar, aceita ${salario}.`;
    const refuses = `Os outros salários deixam ${salario} do teto, e por menos de ${minimo} ele não fica.`;
    return {
      eyebrow: 'Contrato · diretoria',
      title: `Contrato de ${nome} venceu`,
      text: `${pos} · nota ${nota} · ${past}. Pede ${pede} por temporada.${minimo ? ` ${refuses}` : `${accepts} ${LENGTHS}`}`,
      options: [
        ...(minimo
          ? []
          : [option('renew', `Renovar: ${salario} por ${length}`, 'Contrato renovado.')]),
        ...(libera ? [option('release', 'Liberar', 'Sai do elenco sem custo.')] : []),
      ],
    };
  },

  streak: ({ wins, club }) => ({
    eyebrow: 'Coletiva · boa fase',
    title: `${wins} vitórias seguidas. O ${club} já é candidato?`,
    text: 'A pergunta vem com microfone aberto e a torcida ouvindo.',
    options: [
      option('calm', 'Pé no chão, jogo a jogo', 'Grupo concentrado; diretoria gosta.', {
        team: 1,
        board: 1,
      }),
      option('dream', 'Sim, e ninguém esconde isso', 'Vestiário empolga; a cobrança aumenta.', {
        team: 3,
        board: -1,
        fans: 2,
      }),
      option('group', 'O mérito é do grupo inteiro', 'O vestiário gosta do reconhecimento.', {
        team: 2,
      }),
      option('fans', 'Agradecer a torcida', 'Torcida empolga; efeito pequeno no grupo.', {
        fans: 4,
        team: 1,
      }),
    ],
  }),

  pressWin: ({ opp, mvp }) => ({
    eyebrow: 'Coletiva após a vitória',
    title: [
      `Vitória sobre o ${opp}.`,
      ...(mvp ? [`${mvp} foi o melhor em campo.`] : []),
      'O que fez a diferença?',
    ].join(' '),
    text: 'Microfone aberto: a resposta chega ao vestiário, à torcida e ao rival.',
    options: [
      option(
        'mvp',
        `Destacar ${mvp ?? 'o melhor em campo'}`,
        'Ele sai fortalecido; o grupo entende.',
        { player: 5, team: 1 },
      ),
      option('group', 'Dividir o mérito com o grupo', 'Vestiário fecha com o técnico.', {
        team: 2,
      }),
      option(
        'provoke',
        `Provocar o ${opp}`,
        'Torcida vibra; diretoria não gosta; a rivalidade aquece.',
        { fans: 4, board: -2, rival: true },
      ),
      option('next', 'Já pensar no próximo jogo', 'Diretoria aprova o foco.', {
        board: 1,
        team: 1,
      }),
    ],
  }),

  prePress: ({ opp, classic, why }) => ({
    eyebrow: 'Coletiva · véspera',
    title: classic
      ? `Clássico contra o ${opp}. O que esse jogo vale?`
      : `O ${opp} é ${why}. Dá para vencer?`,
    text: 'A resposta sai no jornal antes da partida e chega aos dois vestiários.',
    options: [
      option(
        'respect',
        'Respeito, mas viemos para ganhar',
        'Vestiário confiante; diretoria aprova.',
        { team: 2, board: 1 },
      ),
      option('provoke', 'Provocar o rival', 'Torcida vibra; o rival entra mais motivado.', {
        fans: 5,
        team: 1,
        board: -2,
        opp: 2,
      }),
      option('pressure', 'A pressão é toda deles', 'Grupo mais leve; a torcida desconfia.', {
        team: 3,
        fans: -2,
      }),
      option('focus', 'Falar só do próprio time', 'Diretoria gosta; efeito pequeno no grupo.', {
        board: 2,
        team: 1,
      }),
    ],
  }),

  minutos: ({ nome, pos, jogos, wc }) => ({
    eyebrow: 'Vestiário · conversa',
    title: `${nome} pede para conversar`,
    text: `${nome} (${pos}) não entra em campo há ${jogos} jogos, mesmo apto, e quer saber o que precisa para jogar.`,
    options: [
      option(
        'promise',
        'Prometer mais minutos',
        `Ele confia; a promessa é cobrada em ${contract.games} jogos (${round(100 * contract.rate.rotacao)}% em campo).`,
      ),
      option(
        'explain',
        'Explicar a escolha técnica',
        'Entende, mas sai frustrado; o laço melhora um pouco.',
      ),
      option('train', 'Cobrar mais no treino', 'Moral e laço com o técnico caem.'),
      wc
        ? option('list', 'Liberar para negociar', 'Vai para a lista de transferíveis.')
        : option('patience', 'Pedir paciência', 'Aceita esperar; a moral cai pouco.'),
    ],
  }),
};
