/*
 * Describes ten clubs by hand, from which the rest of their data is worked out. A club gives a few
 * figures: the strength of its best athlete in each position, how many from the top of each list
 * are wildcards, and the money these share. An athlete is only a name and a profile, so the order
 * of a list carries meaning: moving him can make him a wildcard or cost him that place.
 * contractsOf later splits the payroll by the wildcards' ratings. The types can't check sums, so
 * whoever edits a club keeps its wildcards at six.
 */
import type { Position } from '#clubs';
import type { Profile } from './profiles.ts';

/**
 * He takes a penalty but is no athlete: he has neither position nor profile, stands outside the
 * squad and gets no contract from contractsOf. The ratings in the list run from 8 to 17. Null
 * isn't a zero, though JavaScript's arithmetic would quietly count it as one, so ask for null
 * before using the number.
 */
export interface President {
  /**
   * There is no id beside it, so within a club the name is what tells one president from another;
   * keep it distinct there.
   */
  name: string;
  /** How well he takes his penalty, 0 to 20; null for one nobody has rated. */
  pontuacao: number | null;
}

/** A club as its fans know it; every number of the files follows from here. */
export interface Club {
  /**
   * Distinct in the whole list. The market benchmark finds a club's money by such a key, and other
   * benchmarks name teams by it, 'KIV' and 'R8N' for instance. Don't count on three letters: PRAX
   * has four, and R8N has a digit. Two clubs with the same key would share one entry in an object
   * keyed by it, the later replacing the earlier.
   */
  abbr: string;
  /**
   * Can't be worked out from the key, nor the key from it: HYT is Hulvex, while R8N has the same
   * three characters in both fields. So both are written out, and a change to one leaves the other
   * as it is.
   */
  name: string;
  /**
   * True for eight of the ten clubs, false for Prax and Hulvex. These two are complete entries all
   * the same, with sixteen athletes, six wildcards and a budget like the others, so a loop over
   * CLUBS meets them too unless it filters by this flag. They also have the two lowest payrolls,
   * 88000 and 112000, but the flag doesn't follow from that: it is set by hand for each club.
   */
  tolvarLeague: boolean;
  /**
   * One to three, in a list even when there is just one. The first isn't sure to have a rating:
   * Okaru's first has null and its second 15, so reading a number from presidents[0] needs a
   * check. Each of the ten clubs has at least one president with a rating, so a search for the
   * first rated one succeeds for all of them; keep it so when adding a club.
   */
  presidents: President[];
  /**
   * A name and nothing more: no rating and no profile, so how the club plays can't be read from
   * him. He isn't in the squad either, and as contractsOf goes through athletes alone, he takes no
   * share of the payroll.
   */
  coach: string;
  /** Whole reais that the six wildcards share; the league's cap is 200000. */
  payroll: number;
  /**
   * Separate from the payroll, and contractsOf doesn't read it. That function splits the payroll
   * by the square of each wildcard's rating above 6. With a payroll of 158000, a wildcard rated 14
   * has a worth of 64; if all six come to 320, his share is 31600, cut to a salary of 31000. Over
   * two seasons his release clause is 31000 * 8 * 2 = 496000, so a higher payroll can raise the
   * clauses too. Each salary is held between 5000 and 60000, so the six needn't add up to the
   * payroll exactly.
   */
  transferBudget: number;
  /**
   * Totals, not averages, and the clubs played from 11 to 16 games, so goals compare only after a
   * division. Okaru's 63 in 16 games are about 3.9 a game, Prax's 26 in 11 about 2.4; Quevam and
   * Ruxaro both have 43, but in 14 and 15 games. Keep games above zero for this: 0 / 0 gives NaN,
   * and every smaller-or-greater comparison with NaN is false.
   */
  lastSeason: { games: number; goals: number };
  /** Rating of the best athlete of each position, 0 to 20. */
  strength: Record<Position, number>;
  /** How many of the athletes, from the top of each list, are wildcards: six in all. */
  wildcards: Record<Position, number>;
  /** Best first. */
  squad: Record<Position, [name: string, profile: Profile][]>;
}

/** In the order of the files, which draws, ties and saves depend on. */
export const CLUBS: Club[] = [
  {
    // The old club of the countryside: patient, balanced, never relegated, never rich.
    abbr: 'QVM',
    name: 'Quevam',
    tolvarLeague: true,
    presidents: [{ name: 'Belarmino Dutra', pontuacao: 11 }],
    coach: 'Valdir Prancheta',
    payroll: 158_000,
    transferBudget: 900_000,
    lastSeason: { games: 14, goals: 43 },
    strength: { GOL: 14, ZAG: 14, MEI: 15, ATA: 14 },
    wildcards: { GOL: 1, ZAG: 2, MEI: 2, ATA: 1 },
    squad: {
      GOL: [
        ['Anselmo Porteira', 'tower'],
        ['Lindomar Prates', 'cat'],
      ],
      ZAG: [
        ['Tonho Jatobá', 'wall'],
        ['Ozéias Caldeira', 'builder'],
        ['Valmir Cancela', 'chaser'],
        ['Duca Peroba', 'wall'],
      ],
      MEI: [
        ['Juca Sereno', 'maestro'],
        ['Eliseu Candeia', 'engine'],
        ['Mundinho Trigo', 'anchor'],
        ['Jônatas Bragança', 'maestro'],
        ['Nando da Serra', 'juggler'],
      ],
      ATA: [
        ['Tico Varanda', 'finisher'],
        ['Caíque Lavor', 'winger'],
        ['Zeca Milharal', 'pivot'],
        ['Ruan Estiva', 'winger'],
        ['Bené Quintela', 'finisher'],
      ],
    },
  },
  {
    // The rich favourite: a star in every position, and everybody wants to beat it.
    abbr: 'OKR',
    name: 'Okaru',
    tolvarLeague: true,
    presidents: [
      { name: 'Otaviano Lins', pontuacao: null },
      { name: 'Rafa Milhão', pontuacao: 15 },
    ],
    coach: 'Leonel Azambuja',
    payroll: 199_000,
    transferBudget: 1_500_000,
    lastSeason: { games: 16, goals: 63 },
    strength: { GOL: 16, ZAG: 15.5, MEI: 16.5, ATA: 17 },
    wildcards: { GOL: 1, ZAG: 1, MEI: 2, ATA: 2 },
    squad: {
      GOL: [
        ['Heitor Mirante', 'cat'],
        ['Lorenzo Peçanha', 'sweeper'],
      ],
      ZAG: [
        ['Rudá Albuquerque', 'builder'],
        ['Domênico Torrão', 'wall'],
        ['Gael Bastião', 'chaser'],
        ['Murilo Vilaça', 'builder'],
      ],
      MEI: [
        ['Téo Brilhante', 'maestro'],
        ['Ravi Salamanca', 'juggler'],
        ['Ícaro Montês', 'engine'],
        ['Bento Sarmento', 'anchor'],
        ['Enzo Talismã', 'maestro'],
      ],
      ATA: [
        ['Davi Relâmpago', 'winger'],
        ['Cauã Marfim', 'finisher'],
        ['Gugu Safira', 'trickster'],
        ['Kadu Champanhe', 'finisher'],
        ['Nicolau Trevo', 'pivot'],
      ],
    },
  },
  {
    // The swarm: small, quick and everywhere; it wins by running more than the others.
    abbr: 'TZM',
    name: 'Tazmel',
    tolvarLeague: true,
    presidents: [{ name: 'Jeremias do Mel', pontuacao: 9 }],
    coach: 'Abelardo Pique',
    payroll: 131_000,
    transferBudget: 750_000,
    lastSeason: { games: 13, goals: 39 },
    strength: { GOL: 13, ZAG: 13, MEI: 15.5, ATA: 13.5 },
    wildcards: { GOL: 1, ZAG: 1, MEI: 3, ATA: 1 },
    squad: {
      GOL: [
        ['Nivaldo Colmeia', 'sweeper'],
        ['Ezequias Parede', 'tower'],
      ],
      ZAG: [
        ['Bira Marimbondo', 'chaser'],
        ['Cosme Tranca', 'wall'],
        ['Jairo Espinho', 'chaser'],
        ['Tadeu Carrapicho', 'chaser'],
      ],
      MEI: [
        ['Quico Zangão', 'engine'],
        ['Biel Enxame', 'engine'],
        ['Lelo Formigueiro', 'anchor'],
        ['Tato Canela', 'juggler'],
        ['Wallison Favo', 'engine'],
        ['Osmarino Melo', 'maestro'],
      ],
      ATA: [
        ['Zizo Ferroada', 'winger'],
        ['Ditinho Faísca', 'winger'],
        ['Uélinton Jataí', 'finisher'],
        ['Caco Valadares', 'trickster'],
      ],
    },
  },
  {
    // The fortress of the harbour: few goals at either end, and a keeper to win the rest.
    abbr: 'RXA',
    name: 'Ruxaro',
    tolvarLeague: true,
    presidents: [{ name: 'Amâncio do Porto', pontuacao: 12 }],
    coach: 'Jovelino Trinca',
    payroll: 172_000,
    transferBudget: 1_000_000,
    lastSeason: { games: 15, goals: 43 },
    strength: { GOL: 17, ZAG: 16, MEI: 13, ATA: 12.5 },
    wildcards: { GOL: 1, ZAG: 3, MEI: 1, ATA: 1 },
    squad: {
      GOL: [
        ['Isaías Ferrolho', 'tower'],
        ['Gegê Maresia', 'penaltyKiller'],
      ],
      ZAG: [
        ['Tião Couraça', 'wall'],
        ['Abdias Marreta', 'wall'],
        ['Norberto do Cais', 'builder'],
        ['Juvenal Âncora', 'wall'],
        ['Zaqueu Rochedo', 'chaser'],
      ],
      MEI: [
        ['Manassés Mangue', 'anchor'],
        ['Nelito Farol', 'maestro'],
        ['Cadinho Arrecife', 'anchor'],
        ['Jurandir Leme', 'engine'],
        ['Lauro Seixas', 'anchor'],
      ],
      ATA: [
        ['Nato Tainha', 'pivot'],
        ['Ivo Trapiche', 'finisher'],
        ['Rian Salina', 'winger'],
        ['Clébio Siri', 'pivot'],
      ],
    },
  },
  {
    // All teeth: it scores in heaps and hardly looks behind.
    abbr: 'WBN',
    name: 'Wobrane',
    tolvarLeague: true,
    presidents: [
      { name: 'Rubão Siqueira', pontuacao: 14 },
      { name: 'Gil Pescador', pontuacao: null },
    ],
    coach: 'Astolfo Fome',
    payroll: 166_000,
    transferBudget: 850_000,
    lastSeason: { games: 14, goals: 50 },
    strength: { GOL: 12.5, ZAG: 12, MEI: 14.5, ATA: 16.5 },
    wildcards: { GOL: 1, ZAG: 1, MEI: 1, ATA: 3 },
    squad: {
      GOL: [
        ['Otoniel Barragem', 'cat'],
        ['Fausto Represa', 'tower'],
      ],
      ZAG: [
        ['Ramiro Dentada', 'chaser'],
        ['Zé do Bagre', 'wall'],
        ['Ladário Cascalho', 'wall'],
        ['Hélio Tarrafa', 'builder'],
      ],
      MEI: [
        ['Dico Correnteza', 'juggler'],
        ['Guto Pirarucu', 'engine'],
        ['Eliel Igarapé', 'maestro'],
        ['Tomé Boaventura', 'juggler'],
        ['Silas Lambari', 'engine'],
      ],
      ATA: [
        ['Tenório Voraz', 'finisher'],
        ['Jovair Mandíbula', 'pivot'],
        ['Tuca Arpão', 'finisher'],
        ['Zildo Anzol', 'trickster'],
        ['Luca Piracema', 'winger'],
      ],
    },
  },
  {
    // The dancers: the ball is always theirs, the shoulder charge never.
    abbr: 'KIV',
    name: 'Kivora',
    tolvarLeague: true,
    presidents: [
      { name: 'Evaldo Purpurina', pontuacao: 13 },
      { name: 'Théo Camarim', pontuacao: 10 },
    ],
    coach: 'Plácido Bailão',
    payroll: 181_000,
    transferBudget: 1_150_000,
    lastSeason: { games: 15, goals: 48 },
    strength: { GOL: 13.5, ZAG: 13.5, MEI: 16.5, ATA: 15 },
    wildcards: { GOL: 1, ZAG: 1, MEI: 2, ATA: 2 },
    squad: {
      GOL: [
        ['Ariel Cortina', 'sweeper'],
        ['Benício Arcanjo', 'cat'],
      ],
      ZAG: [
        ['Saulo Bolero', 'builder'],
        ['Ciro Tablado', 'builder'],
        ['Matias Alicerce', 'wall'],
        ['Inácio Penteado', 'chaser'],
      ],
      MEI: [
        ['Cadu Valsa', 'juggler'],
        ['Noé Cavaquinho', 'maestro'],
        ['Ivan Ciranda', 'juggler'],
        ['Lino Bossa', 'maestro'],
        ['Mateus Serenata', 'maestro'],
        ['Otto Abranches', 'engine'],
      ],
      ATA: [
        ['Pipo Lambada', 'trickster'],
        ['Juba Passista', 'winger'],
        ['Fabrício Gingado', 'trickster'],
        ['Ian Maxixe', 'finisher'],
      ],
    },
  },
  {
    // The clockwork: grown men, no nonsense, deadly from the spot.
    abbr: 'R8N',
    name: 'R8N',
    tolvarLeague: true,
    presidents: [{ name: 'Norton Bitencourt', pontuacao: 16 }],
    coach: 'Adalberto Régua',
    payroll: 190_000,
    transferBudget: 1_300_000,
    lastSeason: { games: 16, goals: 54 },
    strength: { GOL: 15.5, ZAG: 15, MEI: 15, ATA: 15.5 },
    wildcards: { GOL: 1, ZAG: 2, MEI: 1, ATA: 2 },
    squad: {
      GOL: [
        ['Augusto Cadeado', 'penaltyKiller'],
        ['Celso Blindagem', 'tower'],
      ],
      ZAG: [
        ['Ulisses Bigorna', 'wall'],
        ['Percival Trilho', 'builder'],
        ['Edivan Parafuso', 'chaser'],
        ['Gílson Rebite', 'wall'],
      ],
      MEI: [
        ['Plínio Relógio', 'maestro'],
        ['Régis Esquadro', 'anchor'],
        ['Válter Bússola', 'maestro'],
        ['Ênio Trindade', 'engine'],
        ['Márcio Prumo', 'anchor'],
      ],
      ATA: [
        ['Lázaro Pontaria', 'finisher'],
        ['Nestor Torpedo', 'pivot'],
        ['Sandoval Fagulha', 'finisher'],
        ['Adauto Estopim', 'winger'],
        ['Yago Bólide', 'winger'],
      ],
    },
  },
  {
    // The newcomer from the marsh: no money and no fear.
    abbr: 'PRAX',
    name: 'Prax',
    tolvarLeague: false,
    presidents: [
      { name: 'Cidinho do Posto', pontuacao: 8 },
      { name: 'Tonico Ferragem', pontuacao: null },
      { name: 'Wanderlei Brejeiro', pontuacao: 12 },
    ],
    coach: 'Genésio Toró',
    payroll: 88_000,
    transferBudget: 600_000,
    lastSeason: { games: 11, goals: 26 },
    strength: { GOL: 13, ZAG: 12, MEI: 12, ATA: 13 },
    wildcards: { GOL: 1, ZAG: 2, MEI: 1, ATA: 2 },
    squad: {
      GOL: [
        ['Ueslei Poça', 'cat'],
        ['Biu Lagoa', 'sweeper'],
      ],
      ZAG: [
        ['Nildo Barranco', 'wall'],
        ['Geovane Taboa', 'chaser'],
        ['Eron Lamaçal', 'wall'],
        ['Kauê Tijolo', 'wall'],
      ],
      MEI: [
        ['Isac Brejo', 'engine'],
        ['Tetê Girino', 'juggler'],
        ['Vando Capim', 'anchor'],
        ['Ryan Sapeca', 'engine'],
        ['Léo Vagalume', 'juggler'],
      ],
      ATA: [
        ['Jhony Pinote', 'winger'],
        ['Titi Coaxo', 'finisher'],
        ['Ariston Garoa', 'pivot'],
        ['Duda Cipó', 'winger'],
        ['Kaíque Figueira', 'trickster'],
      ],
    },
  },
  {
    // The gamblers: all the money on two aces, and a squad that prays for the shootout.
    abbr: 'JOP',
    name: 'Jopalos',
    tolvarLeague: true,
    presidents: [
      { name: 'Lalau Cassino', pontuacao: 17 },
      { name: 'Baltazar Quina', pontuacao: 11 },
    ],
    coach: 'Sinval Blefador',
    payroll: 176_000,
    transferBudget: 700_000,
    lastSeason: { games: 13, goals: 42 },
    strength: { GOL: 14.5, ZAG: 12, MEI: 17, ATA: 17 },
    wildcards: { GOL: 1, ZAG: 2, MEI: 1, ATA: 2 },
    squad: {
      GOL: [
        ['Orlando Trunfo', 'penaltyKiller'],
        ['Jaci Baralho', 'penaltyKiller'],
      ],
      ZAG: [
        ['Simão Roleta', 'chaser'],
        ['Valdemar Truco', 'wall'],
        ['Edgar Dominó', 'wall'],
        ['Ataíde Cartola', 'builder'],
      ],
      MEI: [
        ['Raul Coringa', 'juggler'],
        ['Nico Espada', 'anchor'],
        ['Vico Aposta', 'juggler'],
        ['Fabiano Proença', 'engine'],
        ['Sílvio Bingo', 'maestro'],
      ],
      ATA: [
        ['Zuza Valete', 'trickster'],
        ['Dinarte Cacife', 'finisher'],
        ['Tavinho Ouros', 'trickster'],
        ['Elvis Dado', 'winger'],
        ['Patrick Sorte', 'finisher'],
      ],
    },
  },
  {
    // The kids from under the viaduct: wild attackers who learned to dribble round parked cars.
    abbr: 'HYT',
    name: 'Hulvex',
    tolvarLeague: false,
    presidents: [{ name: 'DJ Marreco', pontuacao: 13 }],
    coach: 'Robélio Vielas',
    payroll: 112_000,
    transferBudget: 800_000,
    lastSeason: { games: 12, goals: 37 },
    strength: { GOL: 12.5, ZAG: 12, MEI: 14, ATA: 15.5 },
    wildcards: { GOL: 1, ZAG: 1, MEI: 2, ATA: 2 },
    squad: {
      GOL: [
        ['Kevin Portão', 'cat'],
        ['Dênis Tapume', 'sweeper'],
      ],
      ZAG: [
        ['Michel Concreto', 'wall'],
        ['Jefinho Asfalto', 'chaser'],
        ['Biga Andaime', 'wall'],
      ],
      MEI: [
        ['Teco Spray', 'juggler'],
        ['Kaleb Beco', 'engine'],
        ['Iuri Tinta', 'juggler'],
        ['Zion Catraca', 'engine'],
        ['Pablo Viaduto', 'maestro'],
      ],
      ATA: [
        ['Luquinha Rolimã', 'winger'],
        ['Jhow Neon', 'trickster'],
        ['Ygor Pipa', 'winger'],
        ['Lipe Ladeira', 'winger'],
        ['Tchaca Fumê', 'trickster'],
        ['Bruninho Lacerda', 'finisher'],
      ],
    },
  },
];
