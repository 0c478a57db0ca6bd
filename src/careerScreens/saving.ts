import { find } from '#common';
import type { Toast, View } from './view.ts';

/** Has the career kept on the device, once for all that a tap changes. */
export function save(view: View): void {
  if (view.unsaved) return;
  view.unsaved = true;
  queueMicrotask(() => {
    view.unsaved = false;
    find('GameShell')!.keepCareer(view.c);
  });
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
