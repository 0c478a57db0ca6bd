import './ratings.css';
import { html, type TemplateResult } from 'lit-html';
import type { AthleteCareer } from '#carreira';
import type { AttributeField, Position } from '#clubs';
import { clamp, round } from '#common';
import { AthleteCard } from '#match';

export const ATTR_LABEL: Readonly<Record<AttributeField, string>> = {
  ...AthleteCard.ATTR_LABEL,
  defesaPenalti: 'Defesa de pênalti',
  defesaShootout: 'Defesa de shootout',
};

/** The fundamentals that are shown, in this order. */
const ATTR = {
  linha: ['chute', 'passe', 'drible', 'velocidade', 'desarme', 'fisico', 'penalti', 'shootout'],
  gol: [
    ...(['reflexoGol', 'alcanceGol', 'saidaGol', 'defesaPenalti', 'defesaShootout'] as const),
    ...(['passe', 'chute'] as const),
  ],
} as const satisfies Record<string, readonly AttributeField[]>;

export const attributesOf = (pos: Position): readonly AttributeField[] =>
  pos === 'GOL' ? ATTR.gol : ATTR.linha;

/** A rating as it is read: "7,0". */
export const nota = (value: number | null | undefined): string => AthleteCard.fmt(value, 1);

/** What training has added: "+0,05". */
export const nota2 = (gain: number): string =>
  `${gain < 0 ? '−' : '+'}${AthleteCard.fmt(Math.abs(gain), 2)}`;

/** What a gain in single fundamentals means for the rating, as far as two decimals show it. */
export const ratingGain = (gain: number, pos: Position): number =>
  round(gain / attributesOf(pos).length, 2);

/** A fundamental, with a decimal only where it has one. */
export const attrVal = (value: number): string =>
  Number.isInteger(value) ? String(value) : nota(value);

/** Of a match: good, poor or neither. */
export function tone(rating: number): 'hi' | 'mid' | 'lo' {
  if (rating >= 8) return 'hi';
  return rating < 6.5 ? 'lo' : 'mid';
}

/** Match ratings start at 3.5; bars leave out what nobody falls below. */
const FLOOR = 3;
/** Of a match rating's bar, 0 to 1. */
export const ratingHeight = (rating: number): number =>
  clamp((rating - FLOOR) / (10 - FLOOR), 0, 1);

/** His last match ratings as bars, the newest at the right. */
export function formaBars({ notas }: AthleteCareer): TemplateResult {
  const bars = Array.from({ length: 5 }, (_, i) => notas[notas.length - 5 + i]);
  return html`<span class="car-form" role="img" aria-label="Notas: ${notas.map(nota).join(' ') || '–'}">
    ${bars.map((rating) =>
      rating === undefined
        ? html`<i></i>`
        : html`<i class=${tone(rating)} style="--share: ${ratingHeight(rating)}"></i>`,
    )}
  </span>`;
}
