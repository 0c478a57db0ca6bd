import type { AthleteCareer } from '#carreira';
import { counted, round } from '#common';
import { nota } from '../../parts/index.ts';

/** One way to rank the athletes of a season. */
interface Category {
  label: string;
  /** Over the values. */
  heading: string;
  /** The most comes first; who has nothing is left out. */
  merit(one: AthleteCareer): number;
  /** What is shown, when it isn't the merit itself. */
  value?(one: AthleteCareer): string;
  /** Says more of it; his last ratings where there is nothing to say. */
  about?(one: AthleteCareer): string;
}

const games = ({ s }: AthleteCareer): string => counted(s.j, 'jogo', 'jogos');
const percent = (part: number, all: number): number => (all > 0 ? round((100 * part) / all) : 0);
const mean = (ratings: readonly number[]): number =>
  ratings.reduce((sum, rating) => sum + rating, 0) / ratings.length;

/** Fewer ratings or passes say nothing of an athlete. */
const RATINGS = 3;
const PASSES = 10;
const FORM = 5;

const formOf = ({ notas }: AthleteCareer): number =>
  notas.length >= RATINGS ? mean(notas.slice(-FORM)) : 0;
const meanOf = ({ s }: AthleteCareer): number => (s.nn >= RATINGS ? s.ns / s.nn : 0);

export const CATEGORIES = {
  gols: { label: 'Artilharia', heading: 'Gols', merit: ({ s }) => s.g, about: games },
  assist: { label: 'Assistências', heading: 'Assist.', merit: ({ s }) => s.a, about: games },
  goleiros: {
    label: 'Goleiros',
    heading: 'Defesas',
    merit: ({ pos, s }) => (pos === 'GOL' ? s.def : 0),
    about: ({ s }) => `${s.gs} sofridos · ${percent(s.def, s.def + s.gs)}%`,
  },
  passes: {
    label: 'Passes',
    heading: 'Certos',
    merit: ({ s }) => (s.pt >= PASSES ? s.pc : 0),
    about: ({ s }) => `${s.pt} tentados · ${percent(s.pc, s.pt)}%`,
  },
  desarmes: {
    label: 'Desarmes',
    heading: 'Desarmes',
    merit: ({ s }) => s.ds,
    about: ({ s }) => `${nota(s.ds / s.j)} por jogo`,
  },
  forma: {
    label: 'Forma',
    heading: 'Últimos 5',
    merit: formOf,
    value: (one) => nota(formOf(one)),
  },
  media: {
    label: 'Média',
    heading: 'Média',
    merit: meanOf,
    value: (one) => nota(meanOf(one)),
    about: ({ s }) => counted(s.nn, 'jogo', 'jogos'),
  },
  cartoes: {
    label: 'Cartões',
    heading: 'Am./Verm.',
    merit: ({ s }) => s.am + 3 * s.vm,
    value: ({ s }) => `${s.am}/${s.vm}`,
    about: games,
  },
} satisfies Record<string, Category>;

export type CategoryId = keyof typeof CATEGORIES;
export const categoryOf = (id: CategoryId): Category => CATEGORIES[id];
