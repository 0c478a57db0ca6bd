/** The person's bench while a match runs. */
export { CoachPanel } from './coachPanel.ts';
export type { CoachServices } from './panel.ts';
