import { readdirSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { launchBrowser, openScript } from '../page'
import { timeSteps } from './processorTime'
import { reference } from './reference'
import { median, type Result } from './result'

const FOLDER = 'resources/res/role'
const FRAMES = 240

declare const drawFrame: () => Promise<number>
declare const nodes: number

/** Script time of a busy frame. The canvas is tiny, so that the software renderer is not measured. */
export async function sceneSpeed(): Promise<Result[]> {
  const figures = readdirSync(resolve(import.meta.dirname, '../..', FOLDER))
    .filter(name => name.endsWith('.glb'))
    .slice(0, 5)
    .map(name => join(FOLDER, name))
  const browser = await launchBrowser()
  try {
    const page = await openScript(browser, 'tools/bench/scene.page.ts', `small&figures=${figures.join()}`)
    page.on('pageerror', error => console.error(error))
    await page.waitForFunction(() => 'drawFrame' in globalThis)
    const frame = () => page.evaluate(() => drawFrame())
    for (let i = 0; i < FRAMES / 4; i++) await frame()
    const unit = await reference(page)
    const time = async () => median(await timeSteps(page, FRAMES, async () => void (await frame()))) / unit
    const normal = await time()
    const devtools = await page.context().newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 6 })
    const slowed = await time()
    const count = await page.evaluate(() => nodes)
    return [
      { name: `frame of ${count} UI nodes, 10 fighters, effects, a model`, value: normal, unit: 'ref', most: 2.1 },
      { name: 'the same with the processor slowed six times', value: slowed, unit: 'ref', most: 11 },
      { name: 'draw calls of that frame', value: await frame(), unit: '', most: 60 },
    ]
  } finally {
    await browser.close()
  }
}
