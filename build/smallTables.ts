import type { Plugin } from 'vite';

const MOST_CHARACTERS = 8192;

/** Most tables take less time to send than to ask for, so the page carries a copy of those. */
export function smallTables(): Plugin {
  return {
    name: 'small-tables',
    apply: 'build',

    transformIndexHtml(_, { bundle = {} }) {
      const tables = Object.values(bundle).flatMap((file) =>
        file.type === 'asset' && file.fileName.startsWith('Config/') && file.source.length <= MOST_CHARACTERS
          ? [[file.fileName, file.source]]
          : [],
      );
      // No text of a table may end the script element.
      const children = JSON.stringify(Object.fromEntries(tables)).replaceAll('<', '\\u003c');
      return [{ tag: 'script', attrs: { type: 'application/json', id: 'files' }, children, injectTo: 'head' }];
    },
  };
}
