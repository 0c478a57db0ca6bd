import type { TemplateResult } from 'lit-html';
import type { Position } from '#clubs';
import { tabOf, tabs } from '../../parts/index.ts';
import type { View } from '../../view.ts';

/** The athletes that a list shows. */
export type PositionFilter = Position | 'todos';

const LABELS = { todos: 'Todos', GOL: 'GOL', ZAG: 'ZAG', MEI: 'MEI', ATA: 'ATA' } as const;

export const positionOf = (view: View, group: string): PositionFilter => tabOf(view, group, LABELS);

export const positionChips = (
  group: string,
  chosen: PositionFilter,
  todos = 'Todos',
): TemplateResult[] => tabs(group, { ...LABELS, todos }, chosen, 'car-chip');
