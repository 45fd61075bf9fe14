import { defineConfig } from 'vitest/config';

export default defineConfig({
  publicDir: 'assets',
  resolve: { tsconfigPaths: true },
  test: {
    include: ['{src,server,content,build,testing}/**/*.test.{ts,tsx}'],
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
