import type { Match } from '../state/index.ts';

export function actionStep(m: Match, dt: number): boolean {
  throw new Error('not written yet: actionStep');
}
