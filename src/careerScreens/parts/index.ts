/** What several screens of the career are made of. */
import './parts.css';

export { crest } from '#shell';
export { counting } from './counting.ts';
export { empty } from './empty.ts';
export { form } from './form.ts';
export { I } from './icons.ts';
export { meter } from './meter.ts';
export { money } from './money.ts';
export { newsKind, newsRow } from './newsRow.ts';
export { options } from './options.ts';
export { coachFace, photo, presidentFace } from './photo.ts';
export { faceOf, portrait, portraitOf } from './portrait.ts';
