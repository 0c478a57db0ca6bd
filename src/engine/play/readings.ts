import type { PlayerRecord } from '../state/index.ts';

export function passeLivre(p: PlayerRecord, q: PlayerRecord, active: PlayerRecord[]): boolean {
  throw new Error('not written yet: passeLivre');
}
