import { existsSync } from 'node:fs'
import { fail, node, prepare, run } from './setup.mjs'

// npm test: types, style, unit tests, then the browser tests on the production build.

const browsers = ['/usr/bin/chromium', '/usr/bin/chromium-browser', '/usr/bin/google-chrome']
const failed = []

await prepare()
const browser = await findBrowser()

await Promise.all([
  step('types', 'npx', ['tsc', '--noEmit']),
  step('style', 'npx', ['biome', 'check', '.']),
  step('content', ...node('content/build.ts', '--test')),
])
const unitSummary = []
await step('unit tests', 'npx', ['vitest', 'run'], { hold: unitSummary, env: { PACK: '.cache/test' } })
if (await step('build', 'npx', ['vite', 'build', '--mode', 'test', '--outDir', '.cache/test/client'])) {
  const command = ['playwright', 'test', ...process.argv.slice(2)]
  await step('browser tests', 'npx', command, { live: true, env: { CHROMIUM: browser } })
}

for (const line of unitSummary) console.log(line)
if (failed.length) fail(`Failed: ${failed.join(', ')}`)

/** Prints the output of a step when it has finished, so that parallel steps do not mix. */
async function step(name, command, args, { live = false, hold, env } = {}) {
  const began = performance.now()
  const lines = []
  const take = line => {
    if (hold && /^\W*(\[\d+m)*\s*(Test Files|Tests|Start at|Duration) /.test(line)) hold.push(line)
    else if (hold) console.log(line)
    else lines.push(line)
  }
  const code = await run(command, args, { take: live ? undefined : take, env })
  for (const line of lines) console.log(line)
  console.log(`${name}: ${code === 0 ? 'done' : 'FAILED'} in ${((performance.now() - began) / 1000).toFixed(1)} s`)
  if (code !== 0) failed.push(name)
  return code === 0
}

/** Finds a browser that works without a screen: one from a Debian package, or the one installed by Playwright. */
async function findBrowser() {
  const { chromium } = await import('@playwright/test')
  const found = () => process.env.CHROMIUM || [...browsers, chromium.executablePath()].find(existsSync)
  if (!found() && existsSync('/usr/bin/apt-get') && process.getuid?.() === 0) {
    console.log('Installing Chromium …')
    const apt = args => run('apt-get', args, { take: () => {}, env: { DEBIAN_FRONTEND: 'noninteractive' } })
    await apt(['update'])
    await apt(['install', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk'])
  }
  return found() ?? fail('No browser: install the packages chromium and fonts-noto-cjk, or name one in the variable CHROMIUM.')
}
