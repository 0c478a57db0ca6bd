/* Training, for all clubs alike: `T` to the screens. */
export { addDays, WEEKDAYS as WD, weekday } from '../base/index.ts';
export { blockOf } from './blocks.ts';
export type { TrainingSummary } from './club.ts';
export { day, type TrainingDayResult } from './day.ts';
export { notaOf, recent, recentBy } from './gainLimits.ts';
export { auto, setIndividual, setSlot } from './plan.ts';
export { init } from './records.ts';
export { BLOCK_LABEL, CAMPOS, CAT_LABEL, DUR, FOCOS, type Focus, INT, RULES } from './rules.ts';
export { aproveitamento, cargaOf, risk, sessionsOf } from './sessions.ts';
export { cpuSession } from './staff.ts';
export { apply } from './trainedRegister.ts';
export { type WeekPlanDay, week } from './week.ts';
