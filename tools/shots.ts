import { existsSync, mkdirSync, readFileSync } from 'node:fs'
import { basename, resolve } from 'node:path'
import type { Contents } from '../content/makers/contents'
import { writeContactSheet } from './contactSheet'
import { prefabOf } from './gallery/filling'
import { readOptions } from './options'
import { launchBrowser, openScript } from './page'

// Writes a picture of each view to shots/, filled as described in the view. Views joined by a comma are drawn one above the
// other; VIEW/ROW is a single row.

const USAGE = `npm run shots -- VIEW[,VIEW]… [--fill longest|empty|full] [--battle forest] [--ratio 1.5] [--height 1280]
npm run shots -- --all
VIEW is the name of a *.view.ts file`
const { values, positionals } = readOptions(USAGE, {
  options: {
    fill: { type: 'string', default: 'sample' },
    /** Physical pixels per design pixel. */
    ratio: { type: 'string', default: '1' },
    /** Height in design pixels, up to 1600 on phones. */
    height: { type: 'string', default: '1280' },
    /** A battle of tools/gallery/battles.table.ts that is shown behind the views. */
    battle: { type: 'string' },
    /** Writes all views, and one picture with all of them. */
    all: { type: 'boolean', default: false },
    out: { type: 'string', default: 'shots' },
  },
  allowPositionals: true,
})
const wanted = values.all ? (JSON.parse(readFileSync('resources/preview/contents.json', 'utf8')) as Contents).views : positionals
if (!wanted.length) {
  console.log(USAGE)
  process.exit(1)
}

declare const show: (views: string[], fill: string) => Promise<string[]>

const browser = await launchBrowser()
try {
  const size = { width: 720, height: Number(values.height), ratio: Number(values.ratio) }
  const page = await openScript(
    browser,
    'tools/gallery/views.page.ts',
    values.battle ? `battle=${values.battle}&still` : '',
    size,
  )
  page.on('pageerror', error => console.error(error.message))
  await page.waitForFunction(() => 'show' in globalThis)
  mkdirSync(resolve(values.out), { recursive: true })
  const pictures: string[] = []
  for (const one of wanted) {
    const views = one.split(',')
    const unknown = views.filter(view => !existsSync(prefabOf(view)))
    if (unknown.length) {
      console.error(`no view ${unknown.join(', ')}: is it built (npm run content)?`)
      process.exitCode = 1
      continue
    }
    const faults = await page.evaluate(([views, fill]) => show(views as string[], fill as string), [views, values.fill])
    const path = `${values.out}/${views.at(-1)!.replace('/', '_')}${values.fill === 'sample' ? '' : `-${values.fill}`}.png`
    await page.screenshot({ path })
    pictures.push(path)
    console.log(path)
    for (const fault of faults) console.log(`  ${fault}`)
  }
  if (values.all)
    await writeContactSheet(
      pictures.map(path => ({ path, caption: basename(path, '.png') })),
      `${values.out}/all.png`,
    )
} finally {
  await browser.close()
}
