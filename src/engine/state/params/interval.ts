/** The interval, and the dice that ends it. Seconds. */
export const interval = {
  /** Without a person, and the longest with one, who ends it himself. */
  INTERVALO_ESPERA: 18,
  INTERVALO_GUARDA: 180,
  DICE_ROLL: 8,
};
