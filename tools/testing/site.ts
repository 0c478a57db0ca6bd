import { exec } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { build, type InlineConfig, type Plugin, preview } from 'vite';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const configFile = at('../../vite.config.ts');

interface Site {
  /** Its address, which ends with "/". */
  site: string;
  close: () => Promise<void>;
}

async function serveFiles(config: InlineConfig): Promise<Site> {
  const server = await preview({
    configFile,
    // A missing file is missing, and not the game's first page.
    appType: 'mpa',
    preview: { port: 0 },
    logLevel: 'error',
    ...config,
  });
  return { site: server.resolvedUrls?.local[0] ?? '', close: () => server.close() };
}

/** The game as it is, with whatever tests and tools have its pages run. */
const buildPages = (outDir: string) =>
  build({
    configFile,
    logLevel: 'error',
    // So the loader asks for the game's program.
    resolve: { alias: [{ find: /^\.\/program\.ts$/, replacement: at('program.ts') }] },
    build: {
      outDir,
      minify: false,
      rolldownOptions: {
        input: [at('modules.ts')],
        preserveEntrySignatures: 'strict',
        output: { entryFileNames: 'assets/[name].js' },
      },
    },
  });

/** Serves the pages for tests and tools; they are built for the first who asks, as most runs open none. */
export async function serve(): Promise<Site> {
  const outDir = await mkdtemp(join(tmpdir(), 'torvane-'));
  let building: Promise<unknown> | undefined;
  const onDemand: Plugin = {
    name: 'build-on-demand',
    configurePreviewServer({ middlewares }) {
      middlewares.use((_request, _response, next) => {
        building ??= buildPages(outDir);
        building.then(() => next(), next);
      });
    },
  };
  const { site, close } = await serveFiles({ plugins: [onDemand], build: { outDir } });
  return {
    site,
    async close() {
      await close();
      await rm(outDir, { recursive: true });
    },
  };
}

/**
 * Builds the game, and serves what its players get from a folder of a site. Whatever browser opens
 * its page runs the script before all else.
 */
export async function serveBuilt(script: string): Promise<Site> {
  // The tests' own environment would make it another build.
  const env = { ...process.env, NODE_ENV: 'production' };
  await promisify(exec)('npm run build', { cwd: at('../..'), env });
  const base = '/games/torvane/';
  const scriptFirst: Plugin = {
    name: 'script-first',
    configurePreviewServer({ middlewares }) {
      middlewares.use(async ({ url = '' }, response, next) => {
        if (!url.endsWith('.html')) return next();
        const page = await readFile(at(`../../dist/${url.slice(base.length)}`), 'utf8');
        response.setHeader('Content-Type', 'text/html');
        response.end(page.replace('<head>', () => `<head><script>${script}</script>`));
      });
    },
  };
  return serveFiles({ base, plugins: [scriptFirst] });
}
