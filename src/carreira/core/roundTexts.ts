const GROUPS = 'grupos · ';

/** A round's label as it stands in a sentence: "quartas de final", "rodada 2 de 5 dos grupos". */
function spoken(label: string): { text: string; plural: 's' | '' } {
  const text = label.toLowerCase();
  if (text.startsWith(GROUPS))
    return { text: `${text.slice(GROUPS.length)} dos grupos`, plural: '' };
  return { text, plural: /^\S+s\b/.test(text) ? 's' : '' };
}

/** "na rodada 3 de 9", "nas semifinais". */
export function inRound(label: string): string {
  const { text, plural } = spoken(label);
  return `na${plural} ${text}`;
}

/** "da rodada 3 de 9", "das semifinais". */
export function ofRound(label: string): string {
  const { text, plural } = spoken(label);
  return `da${plural} ${text}`;
}
