import type { CareerDate } from './document.ts';

/** What is between the clubs, their supporters, their athletes and the press. */
export interface AmbienceState {
  /** Rivalry of two clubs, by their sorted abbreviations joined by "|". */
  rival: Record<string, number>;
  /** By athlete: when he last complained that he doesn't play. */
  minutes: Record<string, CareerDate>;
  /** By club: when its supporters last protested. */
  protest: Record<string, CareerDate>;
  /** Day of the scout's last tip. */
  scout: CareerDate | null;
  press: PressExpectations | null;
}

export interface PressExpectations {
  season: number;
  /** The clubs as the press expects them to finish. */
  order: string[];
  /** What it ranks them by. */
  v: Record<string, number>;
}
