/** What portraits show of the canvas on which they are painted, as a viewBox. */
export const PORTRAIT_FRAME = '-66 64 532 532';

/** The shirt that athletes wear on it. */
export const portraitShirt = (
  cloth: string,
  collar: string,
): string => `<g stroke="#000" stroke-width="6">
    <path fill="${cloth}" d="M124 502c-10 8-50 10-84 22C14 534 4 560 0 606h400c-4-46-14-72-40-82-34-12-74-14-84-22-8 34-34 56-76 56s-68-22-76-56z"/>
    <path fill="none" stroke="${collar}" stroke-width="16" d="M119 508c10 36 38 62 81 62s71-26 81-62"/>
    <path fill="none" d="M124 502c8 34 34 56 76 56s68-22 76-56M110 507c10 44 42 74 90 74s80-30 90-74"/>
  </g>`;
