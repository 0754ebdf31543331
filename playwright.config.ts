import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.journey.ts',
  outputDir: 'build/journeys',
  globalSetup: './e2e/globalSetup.ts',
  fullyParallel: true,
  workers: '50%',
  // Long enough for a busy machine: only a test that hangs takes this long.
  timeout: 180_000,
  expect: { timeout: 40_000, toPass: { timeout: 40_000 } },
  use: {
    // Each worker reads this file again, after `globalSetup` has set these variables.
    baseURL: process.env.APP_ORIGIN,
    launchOptions: JSON.parse(process.env.BROWSER_LAUNCH_OPTIONS ?? '{}'),
    actionTimeout: 40_000,
    navigationTimeout: 40_000,
    trace: 'retain-on-failure',
    screenshot: 'only-on-failure',
  },
});
