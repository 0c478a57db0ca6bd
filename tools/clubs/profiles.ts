import type { AttributeField } from '#clubs';

type Leaning = Partial<Record<AttributeField, number>>;

/** What an athlete does better or worse than his rating says; the rest of his game is average. */
const PROFILES = {
  // Keepers
  cat: { reflexoGol: 4, defesaShootout: 1, alcanceGol: -1, passe: -2, chute: -4 },
  tower: { alcanceGol: 4, reflexoGol: 1, saidaGol: 1, passe: -2, chute: -4 },
  sweeper: { saidaGol: 4, passe: 3, chute: 1, alcanceGol: -2, defesaPenalti: -2 },
  penaltyKiller: { defesaPenalti: 4, defesaShootout: 4, reflexoGol: 2, saidaGol: -2, chute: -4 },
  // Defenders
  wall: { desarme: 6, fisico: 5, passe: -1, velocidade: -3, drible: -4, chute: -2, shootout: -2 },
  chaser: { desarme: 4, velocidade: 4, fisico: 1, passe: -1, drible: -1, chute: -3, penalti: -3 },
  builder: { desarme: 3, passe: 5, fisico: 2, velocidade: -2, drible: -1, shootout: -2 },
  // Midfielders
  maestro: { passe: 6, drible: 2, penalti: 1, velocidade: -1, fisico: -4, desarme: -3 },
  engine: { velocidade: 4, passe: 2, fisico: 3, desarme: 2, chute: -3, penalti: -3, shootout: -2 },
  anchor: { desarme: 5, passe: 3, fisico: 3, drible: -3, velocidade: -1, shootout: -3 },
  juggler: { drible: 5, velocidade: 3, passe: 2, shootout: 2, fisico: -5, desarme: -5 },
  // Attackers
  finisher: { chute: 6, penalti: 2, shootout: 2, velocidade: 1, passe: -2, desarme: -8 },
  winger: { velocidade: 6, drible: 4, chute: 1, passe: 1, fisico: -4, desarme: -6, penalti: -2 },
  pivot: { fisico: 5, chute: 4, passe: 1, velocidade: -4, drible: -1, desarme: -3, shootout: -2 },
  trickster: { drible: 6, shootout: 4, chute: 3, velocidade: 2, fisico: -6, desarme: -8 },
} satisfies Record<string, Leaning>;

export type Profile = keyof typeof PROFILES;

export const leaning = (profile: Profile, field: AttributeField): number =>
  (PROFILES[profile] as Leaning)[field] ?? 0;
