import { defineConfig, devices } from '@playwright/test'

// On the production build and the quick resource pack, as `npm test` has made them.

const port = Number(process.env.E2E_PORT ?? 23_900)

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  timeout: 60_000,
  expect: { timeout: 20_000 },
  workers: 2,
  forbidOnly: !!process.env.CI,
  reporter: [['list']],
  use: {
    ...devices['Desktop Chrome'],
    baseURL: `http://localhost:${port}`,
    viewport: { width: 405, height: 720 },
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
  webServer: {
    command: `node --import tsx server/main.ts --client built --pack .cache/test --port ${port}`,
    url: `http://localhost:${port}/api/check_ver.php`,
    reuseExistingServer: false,
    stdout: 'ignore',
  },
})
