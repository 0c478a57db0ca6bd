import { MANAGEMENT, PORTRAITS } from './people.ts';
import { makeRegister } from './register.ts';

/** JSON with a line for each value `depth` levels down: short files whose changes can be read. */
function jsonText(value: unknown, depth: number, indent = ''): string {
  if (depth === 0 || typeof value !== 'object' || value === null) return JSON.stringify(value);
  const inner = `${indent}  `;
  const lines = Object.entries(value).map(([key, item]) => {
    const label = Array.isArray(value) ? '' : `${JSON.stringify(key)}: `;
    return `\n${inner}${label}${jsonText(item, depth - 1, inner)}`;
  });
  const [open, close] = Array.isArray(value) ? '[]' : '{}';
  return lines.length > 0 ? `${open}${lines.join(',')}\n${indent}${close}` : `${open}${close}`;
}

/** Name and text of each data file; the texts depend on nothing but this folder. */
export const dataFiles = (): Record<string, string> => ({
  'teams.json': `${jsonText(makeRegister(), 5)}\n`,
  'gestao.json': `${jsonText(MANAGEMENT, 2)}\n`,
  'faces.json': `${jsonText(PORTRAITS, 2)}\n`,
});
