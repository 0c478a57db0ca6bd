/** What the screens call a club. One is better known by its name. */
export const clubLabel = (abbr: string): string => (abbr === 'KIV' ? 'KIVORA' : abbr);
