import { hashText } from '#common';
import { type FormationId, formationOf } from '#competition';

export interface Formation {
  id: FormationId;
  /** Its outfielders from back to front, "2-3-1". */
  label: string;
  name: string;
}

const named = (id: FormationId, name: string): Formation => {
  const { ZAG, MEI, ATA } = formationOf(id).counts;
  return { id, label: `${ZAG}-${MEI}-${ATA}`, name };
};

/** The computer's choice depends on their order. */
export const FORMATIONS: readonly Formation[] = [
  named('muralha', 'Muralha'),
  named('equilibrado', 'Equilibrado'),
  named('ofensivo', 'Ofensivo'),
  named('contra-ataque', 'Contra-ataque'),
  named('pressao', 'Pressão total'),
];

export const formation = (id: string): Formation | null =>
  FORMATIONS.find((candidate) => candidate.id === id) ?? null;

/** The formation of a club that brings no plan: always the same for a seed. */
export const cpuFormation = (abbr: string, seed: number): FormationId =>
  FORMATIONS[hashText(`${abbr}|${seed}|formacao`) % FORMATIONS.length]!.id;
