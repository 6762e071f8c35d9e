import { defineConfig, devices } from '@playwright/test'

// On the production build and the small resource pack. Each worker starts its own servers.

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  // Time limits are only for what hangs: a busy machine is no failure.
  timeout: 300_000,
  expect: { timeout: 120_000 },
  workers: '50%',
  forbidOnly: !!process.env.CI,
  reporter: [['list']],
  use: {
    ...devices['Desktop Chrome'],
    viewport: { width: 405, height: 720 },
    // This is also the limit of `waitForFunction`, which then fails at its own line, before the test's time is over.
    actionTimeout: 120_000,
    locale: 'zh-CN',
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: process.env.CHROMIUM || '/usr/bin/chromium',
      args: [
        ...['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-quic', '--no-first-run'],
        ...['--disable-background-networking', '--disable-component-update', '--disable-sync'],
        '--autoplay-policy=no-user-gesture-required',
      ],
    },
  },
})
