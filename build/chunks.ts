import { relative } from 'node:path';
import { normalizePath, type Plugin, type Rolldown } from 'vite';
import { ROOT } from './sources.ts';

const chunksOf = (bundle: Rolldown.OutputBundle = {}) => Object.values(bundle).filter((file) => file.type === 'chunk');

/**
 * Cuts the code so that a screen's chunk can always be asked for again. A browser remembers a failed module under its
 * address, and a new address for the screen does not heal a failed chunk that it imports. So whatever two chunks share
 * loads with the page, and the page lists where each screen lies.
 */
export function chunks(): Plugin {
  return {
    name: 'chunks',
    apply: 'build',

    config: () => ({
      build: {
        assetsDir: 'code',
        chunkSizeWarningLimit: 2000,
        rolldownOptions: {
          checks: { bundlerTimings: false },
          output: {
            // A prefab's root node is named after its class.
            keepNames: true,
            codeSplitting: { groups: [{ name: 'shared', minShareCount: 2 }] },
          },
        },
      },
    }),

    generateBundle(_, bundle) {
      const all = chunksOf(bundle);
      const withPage = new Set(
        all.filter((chunk) => chunk.isEntry).flatMap((chunk) => [chunk.fileName, ...chunk.imports]),
      );
      for (const chunk of all) {
        const late = chunk.imports.filter((file) => !withPage.has(file));
        if (late.length > 0) this.error(`${chunk.fileName} imports ${late.join(', ')}, which the page does not load`);
      }
    },

    transformIndexHtml(_, { bundle }) {
      const addresses = chunksOf(bundle)
        .map((chunk) => [`/${normalizePath(relative(ROOT, chunk.facadeModuleId ?? ''))}`, `/${chunk.fileName}`])
        .filter(([module]) => module?.startsWith('/src/Prefabs/'));
      const children = JSON.stringify(Object.fromEntries(addresses));
      return [{ tag: 'script', attrs: { type: 'application/json', id: 'chunks' }, children, injectTo: 'head' }];
    },
  };
}
