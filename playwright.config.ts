import { defineConfig } from '@playwright/test'
import { findChromium } from './tools/chromium.mjs'

export default defineConfig({
  testDir: 'tests',
  // A journey that is run by itself meets no old build either.
  globalSetup: './tools/build.mjs',
  preserveOutput: 'failures-only',
  fullyParallel: true,
  workers: '75%',
  // Generous, for a busy machine: a journey waits for what it can see, so that time costs only when it fails.
  timeout: 90000,
  expect: { timeout: 10000 },
  use: {
    viewport: { width: 375, height: 812 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    actionTimeout: 15000,
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: findChromium(),
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    },
  },
})
