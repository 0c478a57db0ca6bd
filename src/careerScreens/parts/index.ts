/** What several screens of the career are made of. */
export { crest, fixtureList, playoffColumns, resultMark } from '#shell';
export {
  catLabel,
  conditionLook,
  contrato,
  contratoLongo,
  moodIc,
  promessa,
  situ,
} from './athlete.ts';
export { athleteButton, athleteName } from './athleteName.ts';
export { counting } from './counting.ts';
export { empty, emptyCard } from './empty.ts';
export { estimate } from './estimate.ts';
export { type Fact, facts } from './facts.ts';
export { form } from './form.ts';
export { fundamentals } from './fundamentals.ts';
export { gauge } from './gauge.ts';
export { I } from './icons.ts';
export { identity } from './identity.ts';
export { meter } from './meter.ts';
export { money } from './money.ts';
export { newsKind, newsRow } from './newsRow.ts';
export { options } from './options.ts';
export { origin } from './origin.ts';
export { photo } from './photo.ts';
export { faceOf, portrait, portraitOf } from './portrait.ts';
export { type PositionFilter, positionChips, positionOf } from './positions.ts';
export {
  ATTR_LABEL,
  attributesOf,
  attrVal,
  formaBars,
  nota,
  nota2,
  ratingGain,
  ratingHeight,
  tone,
} from './ratings.ts';
export { type Estimate, middleOf, score, scoreText } from './score.ts';
export { scoreboard } from './scoreboard.ts';
export { share } from './share.ts';
export { type SquadRow, squad } from './squad.ts';
export { clubName, halves, table } from './table.ts';
export { tabOf, tabs } from './tabs.ts';
export { tryoutLine } from './tryoutLine.ts';
