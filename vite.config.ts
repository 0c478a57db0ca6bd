import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { build, type Plugin, type Rolldown } from 'vite';
import { defineConfig } from 'vitest/config';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** Without it, each new version of Vite leaves more phones behind. */
const TARGET = ['chrome111', 'safari16.4', 'ios16.4', 'firefox121'];

/** What must run before the first paint stands in the page itself: no request, no wait. */
const firstPaint: Plugin = {
  name: 'first-paint',
  async transformIndexHtml() {
    const built = (await build({
      configFile: false,
      logLevel: 'warn',
      build: {
        write: false,
        target: TARGET,
        rolldownOptions: { input: at('src/app/firstPaint.ts'), output: { format: 'iife' } },
      },
    })) as Rolldown.RolldownOutput;
    return [{ tag: 'script', children: built.output[0].code, injectTo: 'head' }];
  },
};

export default defineConfig({
  root: at('pages'),
  publicDir: at('assets'),
  // Relative addresses: the native shell opens the built pages from files.
  base: './',
  plugins: [firstPaint],
  // The menu offers the Android app only where it is shipped.
  define: { 'import.meta.env.ANDROID_APP': existsSync(at('assets/Torvane.apk')) },
  server: { fs: { allow: [at('.')] } },
  build: {
    target: TARGET,
    outDir: at('dist'),
    emptyOutDir: true,
    rolldownOptions: {
      input: [
        at('pages/index.html'),
        at('pages/scratchpad/velbo-nimbra-mvp/index.html'),
        at('pages/scratchpad/velbo-nimbra-mvp/scenes.html'),
      ],
    },
  },
  test: {
    root: at('.'),
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts'],
    globalSetup: 'tools/testing/setUp.ts',
    // Whoever waits in a page gives up before that, and says for what he waited.
    testTimeout: 600_000,
    expect: { poll: { timeout: 120_000 } },
  },
});
