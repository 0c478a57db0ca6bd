import type { Mode } from '../state/index.ts';

export interface SceneDefinition {
  title: string;
  description: string;
  /** Seconds of play. */
  duration: number;
  /** In "play" a side has a person, who does nothing unless the scene says so. */
  mode: Extract<Mode, 'watch' | 'play'>;
}

/** Short plays that show one movement each. */
export const definitions = {
  shot: {
    title: 'De frente para o gol',
    description:
      'Posse recém-recebida, goleiro no gol e companheiro ao lado. O atacante deve finalizar sem esperar o relógio de decisão.',
    duration: 3,
    mode: 'watch',
  },
  duel: {
    title: 'Bote e proteção',
    description:
      'O marcador aproxima, prepara o bote e só disputa a posse se alcançar a bola. O portador recebe entrada neutra para proteger no lugar.',
    duration: 3,
    mode: 'play',
  },
  dribble: {
    title: 'Toques na condução',
    description:
      'Entrada constante para a frente: a bola recebe toques e rola entre eles. A posição da bola é calculada pelo motor.',
    duration: 3,
    mode: 'play',
  },
  keeperLow: {
    title: 'Defesa rasteira',
    description:
      'Chute rasteiro no canto de 10 m. O goleiro mergulha, a mão chega na bola, ele cai de lado e levanta no tempo do motor.',
    duration: 2.4,
    mode: 'play',
  },
  keeperHigh: {
    title: 'Defesa alta',
    description: 'Chute alto no canto. Mergulho alto, contato no alto, queda e levantada.',
    duration: 2.4,
    mode: 'play',
  },
  cross: {
    title: 'Cruzamento',
    description:
      'Bola alçada na pequena área. O goleiro sai, salta e encaixa com as duas mãos acima da cabeça.',
    duration: 2.6,
    mode: 'play',
  },
  freeKick: {
    title: 'Falta frontal',
    description:
      'Falta direta a 17 m. Barreira, goleiro e cobrador se posicionam andando; o motor escolhe a cobrança.',
    duration: 9,
    mode: 'watch',
  },
  freeKickSide: {
    title: 'Falta lateral',
    description:
      'Falta direta a 16,6 m, 33 graus. Barreira do lado da trave de perto, goleiro no outro lado.',
    duration: 10,
    mode: 'watch',
  },
  penaltyFoul: {
    title: 'Pênalti',
    description:
      'Falta de defensor dentro da própria área: pênalti, sem barreira, goleiro na linha.',
    duration: 11,
    mode: 'watch',
  },
  shootout: {
    title: 'Shoot-out',
    description: 'Disputa do meio-campo: o goleiro acompanha de frente, recua, arma e defende.',
    duration: 7,
    mode: 'watch',
  },
  keeperReturn: {
    title: 'Volta do goleiro',
    description:
      'Goleiro a 5 m da linha, atacante recua com a bola: ele volta de frente, sem virar as costas.',
    duration: 3.5,
    mode: 'watch',
  },
} as const satisfies Record<string, SceneDefinition>;

export type SceneKey = keyof typeof definitions;
