import { newsNumber } from '../parts/newsRow.ts';
import type { View } from '../view.ts';

const isPaper = (screen: View['last']): boolean => screen === 'noticias' || screen === 'materia';

/** Stories stop being new once the user has left the newspaper; a career begins without any. */
export function readNews({ c, screen, last }: View): void {
  if (c.newsSeen !== undefined && !(isPaper(last) && !isPaper(screen))) return;
  c.newsSeen = Math.max(c.newsSeen ?? 0, ...c.news.map(newsNumber));
}
