import type { Point } from './maths.ts';

export type DropContext = 'opening' | 'dice' | 'matchball';

export type RestartKind =
  'SAÍDA DE BOLA' | 'LATERAL' | 'ESCANTEIO' | 'TIRO DE META' | 'ATENDIMENTO' | 'FALTA' | 'PÊNALTI';

/** A restart's ball that has not moved yet. */
export interface DeadBall extends Point {
  kind: RestartKind;
  /** Elapsed time when it was marked. */
  at: number;
}
