import { expect, test, vi } from 'vitest';
import { attempt, find, publish } from './modules.ts';

interface Bell {
  ring(times: number): string;
}

declare module '#common' {
  interface Modules {
    Bell: Bell;
  }
}

test('a module is missing until published, and again once it has thrown', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const ring = (times: number) => attempt('Bell', (bell) => bell.ring(times));
  expect(ring(1)).toBeUndefined();

  publish('Bell', {
    ring(times) {
      if (times > 2) throw new Error('cracked');
      return 'ding '.repeat(times);
    },
  });
  expect([ring(2), ring(3), ring(2)]).toEqual(['ding ding ', undefined, undefined]);
  expect(find('Bell')).toBeUndefined();
  expect(log).toHaveBeenCalledOnce();
});
