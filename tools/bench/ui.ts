import type { Page } from '@playwright/test'
import { launchBrowser, openScript } from '../page'
import { reference } from './reference'
import { median, type Result } from './result'

const FRAMES = 120

declare const measure: (motion: string, nodes: number, frames: number) => Promise<number[]>

/** Kilobytes of script memory allocated per frame, estimated by sampling. */
async function memory(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page)
  const collected = { includeObjectsCollectedByMajorGC: true, includeObjectsCollectedByMinorGC: true }
  await devtools.send('HeapProfiler.startSampling', { samplingInterval: 256, ...collected })
  await page.evaluate(frames => measure('scrolling', 600, frames), FRAMES)
  const { profile } = await devtools.send('HeapProfiler.stopSampling')
  return profile.samples.reduce((sum, sample) => sum + sample.size, 0) / 1024 / FRAMES
}

/** Script time of only the 2D tree, in a static window and in one that moves. */
export async function uiSpeed(): Promise<Result[]> {
  const browser = await launchBrowser()
  try {
    const page = await openScript(browser, 'tools/bench/ui.page.ts')
    page.on('pageerror', error => console.error(error))
    await page.waitForFunction(() => 'measure' in globalThis)
    const results: Result[] = []
    const unit = await reference(page)
    const time = async (name: string, motion: string, nodes: number, most?: number) => {
      const times = await page.evaluate(
        async ([motion, nodes, frames]) => {
          await measure(motion, nodes, 30)
          return measure(motion, nodes, frames)
        },
        [motion, nodes, FRAMES] as const,
      )
      results.push({ name, value: median(times) / unit, unit: 'ref', most })
    }
    await time('600 UI nodes standing still', 'still', 600, 0.3)
    await time('600 UI nodes, the list scrolls', 'scrolling', 600, 0.4)
    await time('600 UI nodes, one comes and goes each frame', 'changing', 600, 0.8)
    await time('600 UI nodes, five texts come and go each frame', 'growing', 600)
    results.push({ name: 'memory that a scrolling frame takes', value: await memory(page), unit: 'KB', most: 10 })
    await time('3000 UI nodes standing still', 'still', 3000, 0.3)
    await time('3000 UI nodes, the list scrolls', 'scrolling', 3000, 0.5)
    await time('3000 UI nodes, a number changes each frame', 'counting', 3000, 0.7)
    return results
  } finally {
    await browser.close()
  }
}
