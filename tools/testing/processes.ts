import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';

const WORKER = fileURLToPath(new URL('worker.ts', import.meta.url));

/**
 * Calls a function that a module exports for each input, in processes of their own. Tests play
 * matches there too: the test runner looks every import up at each use, and takes three times as long.
 */
export async function inProcesses<In, Out>(
  module: URL,
  name: string,
  inputs: readonly In[],
  processes = 1,
): Promise<Out[]> {
  const outputs: Out[] = [];
  let next = 0;
  const work = () =>
    new Promise<void>((resolve, reject) => {
      const worker = fork(WORKER, [module.href, name], { execArgv: ['--import', 'tsx'] });
      const goOn = () => {
        if (next === inputs.length) worker.disconnect();
        else worker.send({ place: next, input: inputs[next++] });
      };
      worker.on('message', ({ place, output }: { place: number; output: Out }) => {
        outputs[place] = output;
        goOn();
      });
      worker.on('exit', (code) => {
        if (code === 0) resolve();
        else reject(new Error(`"${name}" failed in a process of its own, which says why`));
      });
      goOn();
    });
  await Promise.all(Array.from({ length: processes }, work));
  return outputs;
}
