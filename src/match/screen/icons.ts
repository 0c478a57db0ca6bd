import { drawIcon } from '../../common/look/index.ts';

/** Beside the icons that every screen has. */
export const matchIcons = {
  coach: drawIcon('M6 4h12v16H6zM9 4v3h6V4M9 11h6M9 15h4'),
  card: drawIcon('M7 3h10v18H7zM12 9l2 3-2 3-2-3z'),
  president: drawIcon('M4 18V7l4.5 4L12 5l3.5 6L20 7v11zM4 21h16'),
  cut: drawIcon('M5 20V9h9M10 5l4 4-4 4M19 4v16'),
  feint: drawIcon('M4 18c4 0 4-6 8-6s4-6 8-6M16 3l4 3-3 4'),
  burst: drawIcon('M4 6l6 6-6 6M12 6l6 6-6 6'),
  pass: drawIcon('M4 18L18 6M10 6h8v8'),
  shoot: drawIcon('M12 5a7 7 0 1 0 0 14 7 7 0 1 0 0-14zM12 9l3 2-1 3.500h-4L9 11z'),
  tackle: drawIcon('M5 4v9l8 3h6v4H5zM5 16h7'),
  slide: drawIcon('M3 19h18M4 14l7-3 9 5M7 7h.1'),
  press: drawIcon('M12 4v6M9 7l3 3 3-3M12 20v-6M9 17l3-3 3 3M4 12h4M16 12h4'),
};
