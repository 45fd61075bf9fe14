/*
 * Configures the build of the pages and the run of the tests in one place, so both share the
 * plugins, the version and the path aliases.
 */
import { defineConfig } from 'vitest/config';
import { chunks } from './build/chunks.ts';
import { content } from './build/content.ts';
import { devPages } from './build/devPages.ts';
import { manifest, version } from './build/manifest.ts';
import { smallTables } from './build/smallTables.ts';
import { LongestFirst } from './testing/LongestFirst.ts';

/**
 * Since test files share their modules, restoreMocks and unstubGlobals undo before each test what
 * an earlier one replaced. The version passes through JSON.stringify because define inserts its
 * text as code.
 */
export default defineConfig({
  plugins: [content(), smallTables(), chunks(), manifest(), devPages()],
  define: { 'import.meta.env.VITE_VERSION': JSON.stringify(version) },
  appType: 'mpa',
  publicDir: 'assets',
  build: { license: { fileName: 'LICENSES.md' } },
  resolve: { tsconfigPaths: true },
  test: {
    include: ['{src,server,content,build,testing}/**/*.test.{ts,tsx}'],
    setupFiles: 'testing/setUp.ts',
    // Else every file would import all models and content anew.
    isolate: false,
    sequence: { sequencer: LongestFirst },
    restoreMocks: true,
    unstubGlobals: true,
    silent: 'passed-only',
    // As in the browser: what is broken fails twice.
    retry: process.env.CI ? 1 : 0,
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
