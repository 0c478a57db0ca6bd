import { Carreira } from '#carreira';
import type { Toast, View } from './view.ts';

/**
 * Keeps the career on the device after whatever has changed it; answers whether it is there. A full
 * device costs the career its future, not its present.
 */
export function save(view: View): boolean {
  const saved = Carreira.save(view.c);
  if (saved) view.saving = 'works';
  else if (view.saving === 'works') view.saving = 'fails';
  return saved;
}

/** Tells of a save that failed, before anything else that there is to tell. */
export function tellFailure(view: View): void {
  if (view.saving !== 'fails') return;
  view.saving = 'told';
  view.toast = { title: 'Não deu para salvar', text: 'Espaço do aparelho cheio', kind: 'bad' };
}

/** After an operation of the career: keeps what it did and tells `done`, or tells why it did nothing. */
export function settle<Result extends object>(
  view: View,
  result: Result,
  done: (result: Exclude<Result, Refused>) => Toast | null,
): result is Exclude<Result, Refused> {
  if ('error' in result) {
    view.toast = { title: 'Não deu', text: String(result.error), kind: 'bad' };
    return false;
  }
  save(view);
  view.toast = done(result as Exclude<Result, Refused>);
  return true;
}
interface Refused {
  error: string;
}
