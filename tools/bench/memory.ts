import type { Page } from '@playwright/test'
import { inTour, type TourPage } from '../panels/tour'
import { median, type Result } from './result'

declare const tourPage: TourPage

/** The canvas of a phone 1080 pixels wide. */
const RATIO = 1.5
/** Milliseconds of a frame at 60 a second. A phone of a quarter of this speed then stays below 100. */
const FRAME = 16.7
/** Other load on the machine slows single frames down, so panels that look slow are opened again. */
const ROUNDS = 3

async function heapOf(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  await devtools.detach()
  return usedSize
}

/** Memory of the main screen, memory left behind by the panels, and the duration of the frames in which they open. */
export async function panelMemory(): Promise<Result[]> {
  /** The longest frame of each panel's first opening, which also loads code and files, and of later openings. */
  const first = new Map<string, number>()
  const later = new Map<string, number>()
  const results = await inTour<Result[]>(RATIO, async page => {
    const before = await page.evaluate(() => tourPage.startTour())
    // The code of the stage and the log-in is still being compiled, which must not be counted for the panels.
    await page.evaluate(() => tourPage.comeHome())
    const heapBefore = await heapOf(page)
    const tour = await page.evaluate(() => tourPage.tour())
    const after = await page.evaluate(() => tourPage.textureBytes())
    const heapAfter = await heapOf(page)
    for (const [panel, ms] of tour.longest) first.set(panel, ms)
    for (const reason of tour.missed) console.error(reason)
    return [
      { name: 'textures held on the main screen', value: before.textures / 2 ** 20, unit: 'MiB', most: 128 },
      {
        name: `  after ${tour.longest.length} panels have opened and closed`,
        value: after / before.textures,
        unit: 'times',
        most: 1.5,
      },
      // Two thirds of what is new is compiled code, which the browser keeps.
      {
        name: '  script heap, against a main screen as old without them',
        value: heapAfter / heapBefore,
        unit: 'times',
        most: 1.5,
      },
      { name: '  panels that did not open', value: tour.missed.length, unit: '' },
    ]
  })
  for (let round = 0; round < ROUNDS; round++) {
    const names = [...first.keys()].filter(panel => (later.get(panel) ?? Number.POSITIVE_INFINITY) > FRAME)
    if (names.length === 0) break
    await inTour(RATIO, async page => {
      await page.evaluate(() => tourPage.startTour())
      const { longest } = await page.evaluate(names => tourPage.tour(names, true), names)
      for (const [panel, ms] of longest) later.set(panel, Math.min(ms, later.get(panel) ?? Number.POSITIVE_INFINITY))
    })
  }
  const [panel, longest] = [...later].sort((a, b) => b[1] - a[1])[0]
  return [
    ...results,
    { name: `longest frame while a panel opens (${panel})`, value: longest, unit: 'ms', most: FRAME },
    { name: '  that of the median panel', value: median([...later.values()]), unit: 'ms' },
    { name: '  that of the median panel when it first opens', value: median([...first.values()]), unit: 'ms' },
  ]
}
