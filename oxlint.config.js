import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** Every folder of `src/` that is not named here is a feature, from the day on which it is made. */
const SHARED_ROOMS = ['engine', 'runtime', 'ui', 'launch', 'Prefabs'];

const features = readdirSync(join(import.meta.dirname, 'src'), { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && !SHARED_ROOMS.includes(entry.name))
  .map(({ name }) => name);

const BY_ROOM = { group: ['../**'], message: "Import by room: '@/…', '@content/…', '@server/…'." };
const NO_PIXI = { group: ['pixi.js'], message: 'Only the engine layer knows PixiJS.' };
const NO_SERVER = {
  group: ['@server/**', '@content/**'],
  message: 'The client reads tables through ResTableMgr and reaches the server over the link.',
};

/** Of all rooms but these, only the types may be imported. */
const within = (rooms, message) => ({
  group: ['@/*', '@/*/**', ...rooms.flatMap((room) => [`!@/${room}`, `!@/${room}/**`])],
  allowTypeImports: true,
  message,
});

const restrict = (files, ...patterns) => ({ files, rules: { 'no-restricted-imports': ['error', { patterns }] } });
const clientRoom = (room, ...patterns) => restrict([`src/${room}/**`], BY_ROOM, NO_PIXI, NO_SERVER, ...patterns);

const BY_MODEL = 'Reach another feature by a model, a panel type or an event.';
const ENGINE_ALONE = 'The engine imports no other room.';

export default {
  plugins: ['typescript', 'oxc', 'unicorn'],
  categories: { correctness: 'error' },
  ignorePatterns: ['art'],
  rules: {
    'typescript/no-explicit-any': 'error',
    'typescript/no-non-null-assertion': 'error',
    'typescript/consistent-type-imports': 'error',
    'typescript/ban-ts-comment': 'error',
    // Started by tsx, the server has no numbers for the members after a computed one.
    'typescript/prefer-literal-enum-member': 'error',
    eqeqeq: 'error',
    'prefer-const': 'error',
    'no-var': 'error',
    // Some loops need their copy: the list changes under them.
    'unicorn/no-useless-spread': 'off',
    'no-unused-private-class-members': 'off',
  },
  overrides: [
    restrict(
      ['src/engine/**'],
      { group: ['../../**', '../runtime/**', '../ui/**'], message: ENGINE_ALONE },
      { ...within(['engine'], ENGINE_ALONE), allowTypeImports: false },
      NO_SERVER,
    ),
    clientRoom('runtime', within(['engine', 'runtime'], 'The runtime knows the rooms above it by their types alone.')),
    ...['ui', ...features].map((room) => clientRoom(room, within(['engine', 'runtime', 'ui', room], BY_MODEL))),
    clientRoom('Prefabs'),
    restrict(['server/**', 'content/**', 'src/**/rules/**'], BY_ROOM, {
      group: [
        '@/**',
        '!@/engine/text/Markup',
        '!@/runtime/config/*',
        '!@/runtime/net/codec',
        '!@/runtime/net/RoutoType',
        '!@/**/rules/*',
        '!@/**/*Text',
        'pixi.js',
      ],
      allowTypeImports: true,
      message:
        'Code that runs without a screen takes only codec, routes, enumerations, types and pure rules from the client.',
    }),
    { files: ['**/*.test.ts', '**/*.test.tsx'], rules: { 'no-restricted-imports': 'off' } },
  ],
};
