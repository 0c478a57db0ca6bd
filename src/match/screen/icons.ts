import { drawIcon } from '#look';

/** Of the buttons that open the coach panel and its sheets. */
export const coachIcons = {
  panel: drawIcon('M5 4h14v16H5zM12 4v16M8 9h.1M16 15h.1M8 16l2-3M14 8l2 2'),
  card: drawIcon('M7 3h10v18H7zM12 9l2 3-2 3-2-3z'),
  president: drawIcon('M4 18V7l4.5 4L12 5l3.5 6L20 7v11zM4 21h16'),
};
