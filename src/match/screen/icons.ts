import { drawIcon } from '#look';

/** Of the buttons that give orders to an athlete. */
export const orderIcons = {
  shoot: drawIcon('M3 19V5h18v14M12 12a3.5 3.5 0 1 0 0 7 3.5 3.5 0 1 0 0-7z'),
  pass: drawIcon('M4 18L18 6M10 6h8v8'),
  dribble: drawIcon('M4 6l6 6-6 6M12 6l6 6-6 6'),
  sprint: drawIcon('M13 3L5 14h6l-1 7 8-11h-6z'),
  cut: drawIcon('M5 20V9h12M13 5l4 4-4 4'),
  feint: drawIcon('M3 18l5-8 5 5 7-10M14 5h6v6'),
  slide: drawIcon('M3 19h18M4 13l6-2 10 4M6 7h.1'),
  press: drawIcon('M4 4l6 6M10 5v5H5M20 20l-6-6M14 19v-5h5'),
  tackle: drawIcon('M5 4v9l9 3h6v4H5z'),
  switch: drawIcon('M4 8h14M14 4l4 4-4 4M20 16H6M10 12l-4 4 4 4'),
};

export const directionIcons = {
  up: drawIcon('M6 15l6-6 6 6'),
  left: drawIcon('M15 6l-6 6 6 6'),
  down: drawIcon('M6 9l6 6 6-6'),
  right: drawIcon('M9 6l6 6-6 6'),
};

/** Of the buttons that open the coach panel and its sheets. */
export const coachIcons = {
  panel: drawIcon('M5 4h14v16H5zM12 4v16M8 9h.1M16 15h.1M8 16l2-3M14 8l2 2'),
  card: drawIcon('M7 3h10v18H7zM12 9l2 3-2 3-2-3z'),
  president: drawIcon('M4 18V7l4.5 4L12 5l3.5 6L20 7v11zM4 21h16'),
};
