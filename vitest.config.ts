import { existsSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { defineConfig, type Plugin } from 'vitest/config'

const name = '**/*.test.ts'
const monkey = `testing/monkey/${name}`

/**
 * Tells whether the cached translation of a module can be used, since it names other files. With patterns it names all that match
 * them, so such a module is never cached. For `./name` it names `./name.ts` or `./name/index.ts`, whichever exists.
 */
const freshPaths: Plugin = {
  name: 'fresh-paths',
  configureVitest(context) {
    context.experimental_defineCacheKeyGenerator(({ id, sourceCode }) => {
      if (sourceCode.includes('import.meta.glob')) return false
      const paths = sourceCode.matchAll(/'(\.\.?\/[^']+)'/g)
      return Array.from(paths, ([, path]) => existsSync(resolve(dirname(id), `${path}.ts`))).join()
    })
  },
}

export default defineConfig({
  plugins: [freshPaths],
  test: {
    setupFiles: ['testing/setup.ts', 'testing/checks.ts'],
    silent: 'passed-only',
    // Half the time of a small run goes into translating modules.
    experimental: { fsModuleCache: true },
    // Time limits are only for what hangs: a busy machine is no failure.
    testTimeout: 600_000,
    hookTimeout: 600_000,
    // Each client makes so much that is soon garbage that clearing it away often would cost a tenth of the time.
    execArgv: ['--max-semi-space-size=64', '--expose-gc'],
    projects: [
      // Loading the whole client for each file anew takes longer than all tests.
      {
        extends: true,
        test: {
          name: 'client',
          include: [`{src,content,testing,tools}/${name}`],
          exclude: [monkey],
          isolate: false,
        },
      },
      // A seed must play the same game whatever has run before it.
      { extends: true, test: { name: 'monkey', include: [monkey] } },
      // The server runs without a client: one that a test has left behind would hide that something needs it.
      { extends: true, test: { name: 'server', include: [`server/${name}`] } },
    ],
  },
})
