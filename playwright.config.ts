import { defineConfig, devices } from '@playwright/test';
import { findBrowser } from './tools/browser.ts';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.spec.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  // Long journeys on a busy machine. Only a failure waits this long.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  use: {
    ...devices['Pixel 7'],
    baseURL: `http://localhost:${process.env.STAND_IN_PORT}`,
    actionTimeout: 20_000,
    locale: 'en-MY',
    timezoneId: 'Asia/Kuala_Lumpur',
    launchOptions: {
      executablePath: findBrowser(),
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--disable-gpu',
      ],
    },
  },
  projects: [
    { name: 'desk', testIgnore: 'e2e/phone/**' },
    // Runs only when a journey on the phone is among those asked for.
    { name: 'native projects', testMatch: 'phone/projects.setup.ts' },
    { name: 'phone', testMatch: 'phone/*.spec.ts', dependencies: ['native projects'] },
  ],
  webServer: {
    command: 'node stand-in/server.ts dist-dev',
    env: { PORT: '0' },
    // The server takes any free port and tells it.
    wait: { stdout: /localhost:(?<stand_in_port>\d+)/ },
  },
});
