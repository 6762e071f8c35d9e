import { mkdirSync, writeFileSync } from 'node:fs'
import sharp from 'sharp'
import { readOptions } from './options'
import { buildPack, TEST_PACK } from './pack'
import { launchBrowser } from './page'
import { buildPanelsScript, openPanels } from './panels/run'

// Films moments of the running stage (panels/strips.ts). Writes all frames of the field side by side, and one whole frame.

const { values, positionals: names } = readOptions('npm run strips -- [NAME…] [--height 1600] [--full]', {
  options: { height: { type: 'string', default: '1280' }, full: { type: 'boolean', default: false } },
  allowPositionals: true,
})
const height = Number(values.height)
/** The small pack has less detailed figures. */
const pack = values.full ? '.' : TEST_PACK
const suffix = height === 1280 ? '' : `-${height}`
const FIELD = { left: 0, top: height / 2 - 240, width: 720, height: 560 }
const CELL = { width: 495, height: 385 }
const ACROSS = 4

async function writeStrip(frames: Buffer[], path: string): Promise<void> {
  const cells = frames.map(async (frame, i) => ({
    input: await sharp(frame)
      .extract(FIELD)
      .resize(CELL.width - 2)
      .toBuffer(),
    left: (i % ACROSS) * CELL.width,
    top: Math.floor(i / ACROSS) * CELL.height,
  }))
  const size = { width: ACROSS * CELL.width, height: Math.ceil(frames.length / ACROSS) * CELL.height }
  await sharp({ create: { ...size, channels: 3, background: '#000' } })
    .composite(await Promise.all(cells))
    .toFile(path)
}

const [isPacked, script] = await Promise.all([buildPack(pack), buildPanelsScript()])
if (!isPacked) process.exitCode = 1
mkdirSync('shots', { recursive: true })
const browser = await launchBrowser()
try {
  const page = await openPanels(browser, { script, pack, height, pictures: true })
  for (const name of names.length ? names : page.strips) {
    try {
      const frames = (await page.film(name)).map(url => Buffer.from(url.split(',')[1], 'base64'))
      await writeStrip(frames, `shots/strip-${name}${suffix}.png`)
      writeFileSync(`shots/frame-${name}${suffix}.png`, frames[frames.length / 2])
      console.log(`shots/strip-${name}${suffix}.png`)
    } catch (error) {
      console.log(`FAULT ${name}: ${error}`)
      process.exitCode = 1
    }
  }
  await page.close()
} finally {
  await browser.close()
}
