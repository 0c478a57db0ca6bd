/*
 * Spreads the work of lighting points over a fixed set of threads. Each thread takes the next
 * range as soon as it is done, and results are written back by position.
 */
import { Worker } from 'node:worker_threads';
import type { Points } from './solids.ts';
import type { Task } from './worker.ts';

/** Points that a worker takes at a time. */
const SHARE = 4096;

/**
 * Shared memory spares a copy of the arrays with every task posted.
 */
const shared = (numbers: Float32Array): Float32Array => {
  const copy = new Float32Array(new SharedArrayBuffer(numbers.byteLength));
  copy.set(numbers);
  return copy;
};

/** A thread doesn't read TypeScript by itself. */
const START = `import('tsx/esm/api').then(({ register }) => {
  register();
  return import(${JSON.stringify(new URL('worker.ts', import.meta.url).href)});
});`;

/** Threads that work out light. What they find doesn't depend on who does what. */
export class Crew {
  private readonly workers: Worker[];

  constructor(size: number) {
    this.workers = Array.from({ length: size }, () => new Worker(START, { eval: true }));
  }

  /** Three numbers a point. */
  async light(points: Points, rays: number, patches?: Float32Array): Promise<Float32Array> {
    const count = points.places.length / 3;
    const found = new Float32Array(3 * count);
    const common = {
      points: { places: shared(points.places), normals: shared(points.normals) },
      rays,
      ...(patches && { patches: shared(patches) }),
    };
    let next = 0;
    const work = async (worker: Worker) => {
      while (next < count) {
        // No await lies between reading and moving `next`, so no range is taken twice. 10000
        // points give 0–4096, 4096–8192 and 8192–10000.
        const from = next;
        next = Math.min(count, from + SHARE);
        found.set(await this.ask(worker, { ...common, range: [from, next] }), 3 * from);
      }
    };
    await Promise.all(this.workers.map(work));
    return found;
  }

  /**
   * Replies carry no task number, so a worker may have only one open task: finish one call of
   * light before starting another. Taking off the error listener keeps them from piling up.
   */
  private ask(worker: Worker, task: Task): Promise<Float32Array> {
    return new Promise((resolve, reject) => {
      worker.once('error', reject);
      worker.once('message', (found: Float32Array) => {
        worker.off('error', reject);
        resolve(found);
      });
      worker.postMessage(task);
    });
  }

  async dismiss(): Promise<void> {
    await Promise.all(this.workers.map((worker) => worker.terminate()));
  }
}
