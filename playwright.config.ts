import { defineConfig } from '@playwright/test';
import { launchOptions, PHONE } from './e2e/support/browser';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/support/build.ts',
  fullyParallel: true,
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  // A machine that stalls for a moment proves nothing: what is broken fails twice.
  retries: process.env.CI ? 1 : 0,
  timeout: 180_000,
  reporter: 'list',
  use: { ...PHONE, launchOptions },
});
