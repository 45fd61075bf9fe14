import { defineConfig } from '@playwright/test';
import { launchOptions, PHONE } from './e2e/support/browser';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/support/build.ts',
  fullyParallel: true,
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  timeout: 180_000,
  reporter: 'list',
  use: { ...PHONE, launchOptions },
});
