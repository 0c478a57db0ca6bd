import type { SessionView } from '../session/matchSession.ts';

/** What of a match a newcomer wonders about when it begins, in the order in which it may come. */
type Lesson = (view: LessonView) => string | false;
type LessonView = Pick<
  SessionView,
  'phase' | 'stage' | 'clock' | 'diceValue' | 'target' | 'setPiece'
>;

/** One alone has his keeper behind him; of two or three, one is the keeper. */
const diced = (value: LessonView['diceValue']): string =>
  value === 1 ? '1 de cada lado e os goleiros' : `${value} de cada lado, contando o goleiro`;

const LESSONS: readonly Lesson[] = [
  ({ setPiece }) =>
    setPiece?.purpose === 'president' && 'Uma vez por jogo, o presidente bate um pênalti',
  ({ phase, clock }) => phase === 'ramp' && clock > 0 && 'A cada minuto entra mais um de cada lado',
  ({ phase }) => phase === 'double' && 'Até o intervalo, cada gol vale dois',
  ({ phase, stage, diceValue }) =>
    phase === 'dice' && stage === 'live' && `Por três minutos, ${diced(diceValue)}`,
  ({ phase, target }) =>
    phase === 'matchball' && target !== null && `Quem chegar a ${target} primeiro vence`,
  ({ phase }) => phase === 'shootout' && 'Sozinho contra o goleiro, com cinco segundos para marcar',
];

/** Milliseconds for which each is there to be read. */
const READING = 5000;

/** What has been explained in this match: each lesson's text, and how long it has been on the page. */
export type Explained = Map<Lesson, { text: string; shown: number }>;

/** What to explain while there is no news; `passed`: milliseconds since it was asked last. */
export function explain(explained: Explained, view: LessonView, passed: number): string | null {
  for (const lesson of LESSONS) {
    const begun = explained.get(lesson);
    if (begun && begun.shown >= READING) continue;
    // A kick is over before one has read what it is about.
    const text = begun?.text ?? lesson(view);
    if (!text) continue;
    explained.set(lesson, { text, shown: begun ? begun.shown + passed : 0 });
    return text;
  }
  return null;
}
