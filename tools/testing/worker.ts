import process from 'node:process';

const [module = '', name = ''] = process.argv.slice(2);
const { [name]: run } = await import(module);

process.on('message', ({ place, input }: { place: number; input: unknown }) => {
  process.send!({ place, output: run(input) });
});
