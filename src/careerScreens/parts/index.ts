/** What several screens of the career are made of. */
export { crest, fixtureList, playoffColumns, resultMark } from '#shell';
export { athleteButton, athleteName } from './athlete.ts';
export { counting } from './counting.ts';
export { empty } from './empty.ts';
export { facts } from './facts.ts';
export { form } from './form.ts';
export { formBars, tone } from './formBars.ts';
export { I } from './icons.ts';
export { meter } from './meter.ts';
export { money } from './money.ts';
export { newsKind, newsRow } from './newsRow.ts';
export { options } from './options.ts';
export { coachFace, photo, presidentFace } from './photo.ts';
export { faceOf, portrait, portraitOf } from './portrait.ts';
export { clubName, halves, table } from './table.ts';
export { chips, tabOf, tabs } from './tabs.ts';
