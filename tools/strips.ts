import { mkdirSync, writeFileSync } from 'node:fs'
import sharp from 'sharp'
import { buildPack, TEST_PACK } from './pack'
import { launchBrowser } from './page'
import { buildPanelsScript, openPanels } from './panels/run'

// npm run strips -- [NAME…]
// Films moments of the running stage (panels/strips.ts). Writes the field of each frame side by side, and one whole frame.

const HEIGHT = 1280
const FIELD = { left: 0, top: 420, width: 720, height: 560 }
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

const names = process.argv.slice(2)
const [isPacked, script] = await Promise.all([buildPack(TEST_PACK), buildPanelsScript()])
if (!isPacked) process.exitCode = 1
mkdirSync('shots', { recursive: true })
const browser = await launchBrowser()
try {
  const page = await openPanels(browser, { script, pack: TEST_PACK, height: HEIGHT, pictures: true })
  for (const name of names.length ? names : page.strips) {
    try {
      const frames = (await page.film(name)).map(url => Buffer.from(url.split(',')[1], 'base64'))
      await writeStrip(frames, `shots/strip-${name}.png`)
      writeFileSync(`shots/frame-${name}.png`, frames[frames.length / 2])
      console.log(`shots/strip-${name}.png`)
    } catch (error) {
      console.log(`FAULT ${name}: ${error}`)
      process.exitCode = 1
    }
  }
  await page.close()
} finally {
  await browser.close()
}
