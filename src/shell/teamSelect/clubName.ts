import { clubLabel, type TeamRow } from '#clubs';

/** A club's name where it says more than the label beside it. */
export const clubName = ({ abbr, name }: TeamRow): string =>
  name.toUpperCase() === clubLabel(abbr) ? '' : name;
