import { drawIcon } from '#look';

/** The game's own icons, beside those that every screen uses. */
export const matchIcons = {
  ball: drawIcon(
    'M12 3a9 9 0 1 0 0 18 9 9 0 1 0 0-18zM12 8.3l3.7 2.7-1.4 4.3H9.7L8.3 11zM12 8.3V3M15.7 11l5-1.6M14.3 15.3l3.1 4.2M9.7 15.3l-3.1 4.2M8.3 11l-5-1.6',
  ),
  coach: drawIcon('M6 5h12v16H6zM9.5 3h5v4h-5zM9 11l3.5 3.5M12.5 11L9 14.5M14 18h1.5'),
  cut: drawIcon('M6 20v-9h12M13.5 6.5L18 11l-4.5 4.5'),
  dash: drawIcon('M5 6l6 6-6 6M13 6l6 6-6 6'),
  feint: drawIcon('M6 20l5-5-5-4 9-7M9.5 4H15v5.5'),
  press: drawIcon('M2 12h7M6 8.5L9.5 12 6 15.5M22 12h-7M18 8.5L14.5 12l3.5 3.5'),
  slide: drawIcon('M3 20h18M3 16l9-1.5 4-6.5M19 12.5a1.5 1.5 0 1 0 0 3 1.5 1.5 0 1 0 0-3z'),
  tackle: drawIcon('M12 3l7.5 3v5c0 4.8-3 8.2-7.5 10C7.5 19.2 4.5 15.8 4.5 11V6z'),
} as const;
