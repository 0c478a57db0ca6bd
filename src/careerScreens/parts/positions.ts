import { html, type TemplateResult } from 'lit-html';
import type { Position } from '#clubs';
import type { View } from '../view.ts';
import { tabOf, tabs } from './tabs.ts';

/** The athletes that a list shows. */
export type PositionFilter = Position | 'todos';

const LABELS = { todos: 'Todos', GOL: 'GOL', ZAG: 'ZAG', MEI: 'MEI', ATA: 'ATA' } as const;

export const positionOf = (view: View, group: string): PositionFilter => tabOf(view, group, LABELS);

/** Keeps one position in a list; `count` says how many athletes a choice would show. */
export function positionChips(
  group: string,
  chosen: PositionFilter,
  count: (filter: PositionFilter) => number | null = () => null,
): TemplateResult[] {
  const label = (filter: PositionFilter) => {
    const shown = count(filter);
    return shown === null ? LABELS[filter] : html`${LABELS[filter]} <small>${shown}</small>`;
  };
  const labels = {
    todos: label('todos'),
    GOL: label('GOL'),
    ZAG: label('ZAG'),
    MEI: label('MEI'),
    ATA: label('ATA'),
  };
  return tabs(group, labels, chosen, 'car-chip');
}
