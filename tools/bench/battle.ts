import { launchBrowser } from '../page'
import { buildPanelsScript, openPanels, type PanelsPage } from '../panels/run'
import { reference } from './reference'
import { median, type Result } from './result'

declare const panelsPage: PanelsPage

const FRAMES = 150
const ROUNDS = 9
const GATES = 1000

type Panels = Awaited<ReturnType<typeof openPanels>>

/** The whole game in a page, with stepped time. Draw calls are only counted, so that the software renderer is not measured. */
export async function inGame(measure: (page: Panels['page']) => Promise<Result[]>): Promise<Result[]> {
  const browser = await launchBrowser()
  try {
    const panels = await openPanels(browser, {
      script: await buildPanelsScript(),
      pack: '.',
      height: 1280,
      pictures: false,
    })
    return await measure(panels.page).finally(panels.close)
  } finally {
    await browser.close()
  }
}

/** Eleven fighters against six, with ultimates and the HUD. */
export const battleSpeed = (): Promise<Result[]> =>
  inGame(async page => {
    await page.evaluate(() => panelsPage.startFight())
    const frames = (isRunning: boolean) =>
      page.evaluate(([count, isRunning]) => panelsPage.frames(count, isRunning), [FRAMES, isRunning] as const)
    await frames(true)
    const rounds = []
    for (let i = 0; i < ROUNDS; i++) rounds.push({ running: await frames(true), stopped: await frames(false) })

    const unit = await reference(page)
    const devtools = await page.context().newCDPSession(page)
    await devtools.send('HeapProfiler.startSampling', {
      samplingInterval: 1024,
      includeObjectsCollectedByMajorGC: true,
      includeObjectsCollectedByMinorGC: true,
    })
    for (let i = 0; i < ROUNDS; i++) await frames(true)
    const { head } = (await devtools.send('HeapProfiler.stopSampling')).profile
    const bytes = (node: typeof head): number => node.children.reduce((sum, child) => sum + bytes(child), node.selfSize)
    return [
      {
        name: 'fight of 11 against 6 with the HUD: most draw calls',
        value: Math.max(...rounds.map(({ running }) => running.calls)),
        unit: '',
        most: 80,
      },
      { name: 'its script time a frame', value: median(rounds.map(({ running }) => running.ms)) / unit, unit: 'ref' },
      {
        name: 'against drawing alone, with the game stopped',
        value: median(rounds.map(({ running, stopped }) => running.ms / stopped.ms)),
        unit: 'times',
        most: 2,
      },
      { name: 'allocated a frame', value: bytes(head) / 1024 / (ROUNDS * FRAMES), unit: 'KB', most: 30 },
    ]
  })

/** The memory that a thousand gates leave behind, compared with the first pass through all maps. */
export const gateGrowth = (): Promise<Result[]> =>
  inGame(async page => {
    const pass = () => page.evaluate(() => panelsPage.passGates())
    const first = await pass()
    let last = first
    for (let gates = 0; gates < GATES; gates += last.gates) last = await pass()
    return (['textures', 'buffers', 'nodes', 'listeners'] as const).map(kind => ({
      name: `${kind} after ${GATES} gates, more than the ${first[kind]} before`,
      value: last[kind] - first[kind],
      unit: '',
      most: 0,
    }))
  })
