import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Shot, writeContactSheet } from './contactSheet'
import { readOptions } from './options'
import { buildPack, TEST_PACK } from './pack'
import { launchBrowser } from './page'
import { printChanges, printStale } from './panels/changed'
import { areKnown, isNamed } from './panels/names'
import { buildPanelsScript, openPanels, type SampleName } from './panels/run'

// Shows each sample (src/boot/dev/sample.ts) in the real client, checks it, and writes its picture and a contact sheet for
// each feature. A name is a panel, one sample of it (`bagPanel.empty`) or a folder (`mail`, `social/mail`, `social`).
// With --changed, it prints the texts and pictures that differ from those of a revision, by default the last commit; with
// --stale, those that an open panel keeps although it is out of date.

const USAGE = `npm run panels -- PANEL… | FOLDER… | --all [--height 1280,1600] [--width 960] [--full] [--out shots]
npm run panels -- --changed [REVISION [NAME…]]
npm run panels -- --stale [NAME…]`
const { values, positionals: names } = readOptions(USAGE, {
  options: {
    all: { type: 'boolean', default: false },
    changed: { type: 'boolean', default: false },
    stale: { type: 'boolean', default: false },
    /** Height in design pixels, up to 1600 on phones. Several values are separated by commas. */
    height: { type: 'string', default: '1280' },
    /** Width in design pixels; 960 for tablets. */
    width: { type: 'string', default: '720' },
    /** Uses the full resource pack with detailed figures instead of the small one. Building it takes minutes. */
    full: { type: 'boolean', default: false },
    out: { type: 'string', default: 'shots' },
  },
  allowPositionals: true,
})
if (!names.length && !values.all && !values.changed && !values.stale) {
  console.log(USAGE)
  process.exit(1)
}

/** The contact sheet of a sample: one for each given name, or with --all one for each folder in `features` or `src`. */
const sheetOf = (sample: SampleName) =>
  names
    .find(name => isNamed(name, sample))
    ?.replace(/^(src\/)?(features\/)?|\/$/g, '')
    .replaceAll('/', '-') ?? sample.folder.replace('features/', '').split('/')[0]

function fail(reason: string): void {
  console.log(reason)
  process.exitCode = 1
}

if (values.changed) {
  const [revision = 'HEAD', ...only] = names
  process.exit((await printChanges(revision, only)) ? 0 : 1)
}

if (values.stale) process.exit((await printStale(names)) ? 0 : 1)

const pack = values.full ? '.' : TEST_PACK
const began = performance.now()
const [isPacked, script] = await Promise.all([buildPack(pack), buildPanelsScript()])
if (!isPacked) fail('The resource pack has problems.')
mkdirSync(values.out, { recursive: true })
const browser = await launchBrowser()
try {
  for (const height of values.height.split(',')) await shoot(Number(height))
} finally {
  await browser.close()
}

async function shoot(height: number): Promise<void> {
  const width = Number(values.width)
  const panels = await openPanels(browser, { script, pack, width, height, pictures: true })
  const suffix = (width === 720 ? '' : `-w${width}`) + (height === 1280 ? '' : `-${height}`)
  const pathOf = (name: string) => join(values.out, `${name}${suffix}.png`)
  const sheets = new Map<string, Shot[]>()
  try {
    if (!areKnown(names, panels.samples)) process.exitCode = 1
    const wanted = panels.samples.filter(sample => values.all || names.some(name => isNamed(name, sample)))
    let faulty = 0
    for (const sample of wanted) {
      const { faults, picture, drawCalls } = await panels.check(sample.id)
      const path = pathOf(sample.id)
      console.log(`${faults.length ? 'FAULT' : 'ok   '} ${picture ? path : sample.id}  ${drawCalls} draw calls`)
      for (const fault of faults) fail(`        ${fault.replaceAll('\n', '\n        ')}`)
      if (faults.length) faulty++
      if (!picture) continue
      writeFileSync(path, Buffer.from(picture.split(',')[1], 'base64'))
      sheets.set(sheetOf(sample), [
        ...(sheets.get(sheetOf(sample)) ?? []),
        { path, caption: sample.id, isFaulty: faults.length > 0 },
      ])
    }
    for (const [name, shots] of sheets) {
      if (shots.length < 2 && !values.all) continue
      await writeContactSheet(shots, pathOf(`sheet-${name}`))
      console.log(`sheet ${pathOf(`sheet-${name}`)}`)
    }
    console.log(
      `${wanted.length} samples at ${width} x ${height}, ${faulty} with faults, ${((performance.now() - began) / 1000).toFixed(0)} s`,
    )
  } finally {
    await panels.close()
  }
}
