/* The games before a draft: `TR` to the screens. */
export { done, markStop, next, pending, stopped, today } from './calendar.ts';
export { apply, fromArena, simulate } from './games.ts';
export { starters } from './lineups.ts';
export { dayDate, of, teamOf, teamOfPlayer } from './record.ts';
export { gameData, type TryoutRegister } from './register.ts';
export { RULES } from './rules.ts';
export { leaders, type TryoutLeader, type TryoutStanding, table } from './standings.ts';
export { avg, statOf } from './stats.ts';
export { build } from './teams.ts';
