import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    include: ['{src,content,server,tools}/**/*.test.ts'],
    setupFiles: ['tools/test-setup.ts'],
    testTimeout: 20_000,
  },
})
