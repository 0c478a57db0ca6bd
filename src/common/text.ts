/** Small letters without their accents. */
export const plainLetters = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

/** The part of an id made from a name, if there is one: plain letters and digits, joined by "-". */
export function slug(name: string | null | undefined): string {
  return plainLetters(name ?? '')
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-+|-+$/g, '');
}

const collator = new Intl.Collator('pt-BR');

/** Orders texts as a Brazilian reader expects them. */
export const compareTexts = (a: string, b: string): number => collator.compare(a, b);

/** What stands beside a number: "jogo" at 1, else "jogos". */
export const plural = (count: number, one: string, many: string): string =>
  count === 1 ? one : many;

/** "1 jogo", "3 jogos". */
export const counted = (count: number, one: string, many: string): string =>
  `${count} ${plural(count, one, many)}`;
