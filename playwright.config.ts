import { defineConfig } from '@playwright/test'
import { browserPath } from './tests/browser'

export default defineConfig({
  testDir: 'tests',
  globalSetup: './tools/freshBuild.ts',
  fullyParallel: true,
  workers: process.env.CI ? 6 : '75%',
  forbidOnly: Boolean(process.env.CI),
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    viewport: { width: 375, height: 667 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: Intl.DateTimeFormat().resolvedOptions().timeZone,
    permissions: ['geolocation'],
    // Without transitions no test waits for a sheet to slide in.
    contextOptions: { reducedMotion: 'reduce' },
    // Screenshots in traces would take as much time as the tests themselves.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: { executablePath: await browserPath() },
  },
})
