import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

export default defineConfig({
  root: at('pages'),
  publicDir: at('assets'),
  // Relative addresses: the native shell opens the built pages from files.
  base: './',
  server: { fs: { allow: [at('.')] } },
  build: {
    outDir: at('dist'),
    emptyOutDir: true,
    rolldownOptions: {
      input: [at('pages/index.html'), at('pages/scratchpad/velbo-nimbra-mvp/index.html')],
    },
  },
  test: {
    root: at('.'),
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts'],
    globalSetup: 'tools/testing/announce.ts',
    testTimeout: 30_000,
  },
});
