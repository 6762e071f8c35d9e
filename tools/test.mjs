import { existsSync } from 'node:fs'
import { fail, home, node, prepare, run } from './setup.mjs'

// npm test: types, style, unit tests, then the browser tests on the production build.

/**
 * The browsers, by the variables that may name their programs.
 *
 * @type {Record<string, { paths: string[], packages: string[] }>}
 */
const browsers = {
  CHROMIUM: {
    paths: ['/usr/bin/chromium', '/usr/bin/chromium-browser', '/usr/bin/google-chrome'],
    packages: ['chromium', 'fonts-noto-cjk'],
  },
  WEBKIT: { paths: ['/usr/bin/WebKitWebDriver'], packages: ['webkit2gtk-driver', 'xvfb'] },
  FIREFOX: { paths: ['/usr/bin/firefox-esr'], packages: ['firefox-esr', 'xvfb'] },
}
/** @type {string[]} */
const failed = []

if (home.includes('%')) fail(`Vitest can't run the tests in a folder with "%" in its path: ${home}`)
await prepare()
const { found, lacking } = await findBrowsers()

await Promise.all([
  step('types', 'npx', ['tsc', '--noEmit']),
  step('style', 'npx', ['biome', 'check', '.']),
  step('content', ...node('content/build.ts', '--test')),
])
/** @type {string[]} */
const unitSummary = []
await step('unit tests', 'npx', ['vitest', 'run'], { hold: unitSummary, env: { PACK: '.cache/test' } })
// This build has a folder of its own, so it need not fail while `npm start` builds the client.
const building = ['vite', 'build', '--mode', 'test', '--outDir', '.cache/test/client', '--bypass-lock']
const isBuilt = await step('build', 'npx', building)
if (lacking) failed.push(`browser tests, since this machine has ${lacking}`)
else if (isBuilt) {
  const command = ['playwright', 'test', ...process.argv.slice(2)]
  await step('browser tests', 'npx', command, { live: true, env: found })
}

for (const line of unitSummary) console.log(line)
if (failed.length) fail(`Failed: ${failed.join(', ')}`)

/**
 * Prints the output of a step when it has finished, so that parallel steps do not mix.
 *
 * @param {string} name
 * @param {string} command
 * @param {string[]} args
 * @param {{ live?: boolean, hold?: string[], env?: NodeJS.ProcessEnv }} [options]
 */
async function step(name, command, args, { live = false, hold, env } = {}) {
  const began = performance.now()
  /** @type {string[]} */
  const lines = []
  /** @param {string} line */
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

/** Finds the browsers by their variables, and installs Debian's packages where it may. Only Chromium and a font must be there. */
async function findBrowsers() {
  const { chromium } = await import('@playwright/test')
  const { GlobalFonts } = await import('@napi-rs/canvas')
  browsers.CHROMIUM.paths.push(chromium.executablePath())
  /** @param {string} name */
  const find = name => {
    // All but Chromium draw the game only in a window.
    if (name !== 'CHROMIUM' && !existsSync('/usr/bin/Xvfb')) return ''
    return process.env[name] || browsers[name].paths.find(existsSync) || ''
  }
  const hasFont = () => GlobalFonts.families.length > 0 || GlobalFonts.loadFontsFromDir('/usr/share/fonts') > 0
  const names = Object.keys(browsers)
  const missing = names.filter(name => !find(name)).map(name => browsers[name].packages)
  if (!hasFont()) missing.push(['fonts-noto-cjk'])
  if (missing.length && existsSync('/usr/bin/apt-get') && process.getuid?.() === 0) {
    /** @param {string[]} args */
    const apt = args => run('apt-get', args, { take: () => {}, env: { DEBIAN_FRONTEND: 'noninteractive' } })
    await apt(['update'])
    for (const packages of missing) {
      console.log(`Installing ${packages.join(' and ')} …`)
      await apt(['install', '-y', '--no-install-recommends', ...packages])
    }
  }
  const leftOut = names.filter(name => !find(name))
  if (leftOut.length) console.log(`Left out, since they are not installed: the tests in ${leftOut.join(' and ')}.`)
  const lacking = !find('CHROMIUM')
    ? 'no Chromium: install it, or name one in the variable CHROMIUM'
    : !hasFont() && 'no font: install one, such as the package fonts-noto-cjk'
  return { found: Object.fromEntries(names.map(name => [name, find(name)])), lacking }
}
