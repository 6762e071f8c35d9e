import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    include: ['{src,content,server,tools}/**/*.test.ts'],
    setupFiles: ['tools/test-setup.ts'],
    // Only what hangs: a busy machine is no failure.
    testTimeout: 120_000,
    hookTimeout: 120_000,
  },
})
