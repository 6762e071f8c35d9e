import { readdirSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { launchBrowser, openScript } from '../page'
import { median, type Result } from './result'

const FOLDER = 'resources/res/role'
const FRAMES = 240

declare const measure: (frames: number) => Promise<{ times: number[]; calls: number; nodes: number }>

/**
 * Script time of a busy frame. The canvas is tiny, which takes the software renderer's share out; a phone's processor
 * is a desktop's at a sixth of its speed.
 */
export async function sceneSpeed(): Promise<Result[]> {
  const figures = readdirSync(resolve(import.meta.dirname, '../..', FOLDER))
    .filter(name => name.endsWith('.glb'))
    .slice(0, 5)
    .map(name => join(FOLDER, name))
  const browser = await launchBrowser()
  try {
    const page = await openScript(browser, 'tools/bench/scene.page.ts', `small&figures=${figures.join()}`)
    page.on('pageerror', error => console.error(error))
    await page.waitForFunction(() => 'measure' in globalThis)
    const run = async () => {
      await page.evaluate(() => measure(60))
      return page.evaluate(frames => measure(frames), FRAMES)
    }
    const normal = await run()
    const devtools = await page.context().newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 6 })
    const slowed = await run()
    return [
      {
        name: `frame of ${normal.nodes} UI nodes, 10 fighters, effects, a model`,
        value: median(normal.times),
        unit: 'ms',
        most: 2.1,
      },
      { name: 'the same with the processor slowed six times', value: median(slowed.times), unit: 'ms', most: 11 },
      { name: 'draw calls of that frame', value: normal.calls, unit: '', most: 60 },
    ]
  } finally {
    await browser.close()
  }
}
