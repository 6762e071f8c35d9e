import { launchBrowser, openScript } from '../page'
import { median, type Result } from './result'

const FRAMES = 120

declare const measure: (motion: string, nodes: number, frames: number) => Promise<number[]>
declare const garbage: (motion: string, frames: number) => number

/** Script time of the 2D tree alone, in a window that stands still and in one that moves. */
export async function uiSpeed(): Promise<Result[]> {
  const browser = await launchBrowser(['--enable-precise-memory-info'])
  try {
    const page = await openScript(browser, 'tools/bench/ui.page.ts')
    page.on('pageerror', error => console.error(error))
    await page.waitForFunction(() => 'measure' in globalThis)
    const results: Result[] = []
    const time = async (name: string, motion: string, nodes: number, most: number) => {
      const times = await page.evaluate(
        async ([motion, nodes, frames]) => {
          await measure(motion, nodes, 30)
          return measure(motion, nodes, frames)
        },
        [motion, nodes, FRAMES] as const,
      )
      results.push({ name, value: median(times), unit: 'ms', most })
    }
    await time('600 UI nodes standing still', 'still', 600, 0.3)
    await time('600 UI nodes, the list scrolls', 'scrolling', 600, 0.4)
    await time('600 UI nodes, a row comes and goes each frame', 'changing', 600, 0.8)
    const bytes = await page.evaluate(() => garbage('scrolling', 100))
    results.push({ name: 'memory left behind by a scrolling frame', value: bytes / 1024, unit: 'KB' })
    await time('3000 UI nodes standing still', 'still', 3000, 0.3)
    await time('3000 UI nodes, the list scrolls', 'scrolling', 3000, 0.5)
    await time('3000 UI nodes, a number changes each frame', 'counting', 3000, 0.7)
    return results
  } finally {
    await browser.close()
  }
}
