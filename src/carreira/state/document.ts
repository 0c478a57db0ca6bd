import type { Position, TeamRow } from '#clubs';
import type { Campaign, HistoryEntry } from '#competition';
import type { AmbienceState } from './ambience.ts';
import type { AthleteCareer, FreeAgent, MoraleEntry } from './athletes.ts';
import type { DraftState } from './draft.ts';
import type { EditionArchive, SeasonAwards } from './history.ts';
import type { AnnouncementItem, InboxMessage, LedgerEntry, NewsItem } from './journals.ts';
import type { MarketState } from './market.ts';
import type { LastMatch } from './matchCentre.ts';
import type { TrainingState } from './training.ts';
import type { TryoutState } from './tryout.ts';

/** A day of the calendar, "2026-02-16"; days compare as texts. */
export type CareerDate = string;

/**
 * One career. Clubs are named by their abbreviations and athletes by their names, which are unique in
 * it; money is whole reais. Maps keep the order in which their entries came, also through a save.
 */
export interface CareerState extends Campaign {
  v: 2;
  kind: 'career2';
  /** The user's coach. */
  coach: { name: string };
  /** The career's own copy of the clubs, which market, draft and contracts change. */
  world: { teams: TeamRow[] };
  /** Day of the running edition's first round. */
  compStart: CareerDate;
  /** Today. */
  date: CareerDate;
  /** The last day after which the athletes have rested. */
  rested?: CareerDate | null;
  clubs: Record<string, ClubRecord>;
  presidents: Record<string, string | null>;

  /** The journals. All but the announcements have their newest entry first. */
  inbox: InboxMessage[];
  news: NewsItem[];
  ledger: LedgerEntry[];
  /** Announcements that the screens have not shown yet. */
  show: AnnouncementItem[];
  /** Counts the ids of messages, stories and announcements. */
  seq: number;
  /** Number of the newest story that the user has seen. */
  newsSeen?: number;

  /** Keys of what may happen only once, with season and kind of the edition. */
  processed: Record<string, true | string>;
  /** Seasons whose pre-season has run. */
  preDone?: Record<string, true>;
  created: string | null;
  lastMatch?: LastMatch | null;
  /** Of the edition closed last. */
  lastEdition?: HistoryEntry | null;

  saveId?: string;
  saveName?: string;
  matchPlan?: MatchPlan | null;

  /** Athletes by name, wherever they are. */
  ath: Record<string, AthleteCareer>;
  /** By club, then by pair: how well two of its athletes play together, 0 to 100. */
  chem: Record<string, Record<string, number>>;
  free: FreeAgent[];
  trn: TrainingState;
  market: MarketState;
  draft: DraftState;
  tryout: TryoutState | null;
  amb: AmbienceState;
  archive: EditionArchive[];
  awards: SeasonAwards[];
}

/** How the user's club plays in this career. The career reads no more of the game plan than this. */
export interface MatchPlan {
  formation: string;
  /** Names by the position that they fill; none before the coach has chosen among his present athletes. */
  lineup?: Record<Position, string[]>;
}

export interface ClubRecord {
  /** Changes only through `moveMoney`. */
  cash: number;
  /** Sponsorship of a season, paid in instalments. */
  sponsor: { season: number; value: number };
  /** Of the squad, 0 to 100: what `mor` amounts to today. */
  morale: number;
  mor: MoraleEntry[];
  /** Of the board, 0 to 100. */
  patience: number;
  coach: string;
  /** Season in which he took over. */
  coachSince: number;
  /** How content the supporters are, 0 to 100. */
  fans: number;
  captain: string | null;
  /** Day of the last talk with the whole squad. */
  talk?: CareerDate | null;
  /** Day of its last game, whose edition may be over. */
  last?: CareerDate;
}
