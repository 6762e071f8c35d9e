import type { CDPSession, Page } from '@playwright/test'
import type { PanelName } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { openGame } from '../game'
import { processorClock, SLOWER } from './processorTime'
import { median, type Result } from './result'
import { Split } from './split'

/** What the main screen and its menus lead to. */
const WINDOWS = [
  'bagPanel',
  'emailPanel',
  'missionDailyPanel',
  'gateRankPanel',
  'friendTabView',
  'catHousePanel',
  'heroBagPanel',
  'heroHandBookPanel',
  'fetterSystemTabView',
  'normalShopPanel',
  'goldShopPanel',
  'onHookPanel',
  'getGoldPanel',
  'playerInfoPanel',
  'settingPanel',
  'chatWorldPanel',
  'clubMainPanel',
  'arenaMainPanel',
  'advancePrisonMainPanel',
  'ShiKongMiJingPanel',
  'materialCopyMainPanel',
  'bossMainPanel',
  'mineMainPanel',
  'sailCopySelectPanel',
  'islandwarMainPanel',
  'elfMainPanel',
  'talentMainPanel',
  'researchSkillPanel',
  'farmMainPanel',
  'heroBattleSelectPanel',
  'dailyDealTabView',
  'dailyAttendancePanel',
] as const satisfies PanelName[]

/** Milliseconds on the main screen before the first window, and between two. */
const ARRIVAL = 8000
const PAUSE = 600
const PATIENCE = 10_000

declare global {
  /** Page time at which something was last drawn. */
  var drawnAt: number
  /** Nothing is really drawn: the calls are only noted. */
  var onlyNotes: boolean
  /** Beginnings and lengths of the page's tasks, as far as they were long enough for the browser to tell. */
  var longTasks: { startTime: number; duration: number }[]
}

interface Opening {
  /** Page time. */
  begun: number
  /** Milliseconds until the first frame of the whole window. */
  ms: number
  /** The longest time between two frames meanwhile. */
  frame: number
}

/** Milliseconds of the shortest tasks that the browser reports. */
const LONG_TASK = 50

/** Runs in the page before the client: notes when it draws, and what takes long. */
function noteDrawing(): void {
  // The device's memory decides how much the screen keeps ready.
  Object.defineProperty(navigator, 'deviceMemory', { value: 8 })
  globalThis.longTasks = []
  new PerformanceObserver(list => {
    for (const { startTime, duration } of list.getEntries()) longTasks.push({ startTime, duration })
  }).observe({ type: 'longtask' })
  const gl = WebGL2RenderingContext.prototype
  for (const name of ['drawElements', 'drawArrays', 'drawElementsInstanced', 'drawArraysInstanced'] as const) {
    const call = gl[name] as (...args: unknown[]) => void
    gl[name] = function (this: WebGL2RenderingContext, ...args: unknown[]) {
      if (name === 'drawElements') globalThis.drawnAt = performance.now()
      if (!globalThis.onlyNotes) call.apply(this, args)
    }
  }
}

/** Runs in the page: opens a panel and waits until it is drawn. */
async function open([name, panelId, patience]: readonly [PanelName, number, number]): Promise<Opening | null> {
  const { uiManager } = game.managerHub
  const { isComplete } = await loadNodePaths()
  const drawn = () => new Promise<void>(resolve => requestAnimationFrame(() => resolve()))
  await drawn()
  const begun = performance.now()
  uiManager.showPanel(panelId)
  let last = begun
  let frame = 0
  let opening: Opening | null = null
  while (last < begun + patience && !opening) {
    await drawn()
    const now = performance.now()
    frame = Math.max(frame, now - last)
    if (isComplete(name) && drawnAt > last) opening = { begun, ms: now - begun, frame }
    last = now
  }
  return opening
}

/** Runs in the page. */
async function close(pause: number): Promise<void> {
  const { uiManager } = game.managerHub
  uiManager.closeAllPanel()
  await new Promise(resolve => setTimeout(resolve, pause))
  // What has popped up meanwhile.
  uiManager.closeAllPanel()
}

interface Visit extends Opening {
  name: string
  /** Processor time. */
  work: number
}

const ROUNDS = ['first', 'second'] as const
type Round = (typeof ROUNDS)[number]

/** Opens all windows twice in a game of its own, and hands over what each round has measured. */
async function visit(
  names: readonly PanelName[],
  rate: number,
  rounds: { before?(devtools: CDPSession): unknown; after(round: Round, visits: Visit[], page: Page): unknown },
  draws = true,
): Promise<void> {
  // Small pictures, since software draws them here.
  const { page, close: end } = await openGame({ width: 270, height: 480, minify: false, before: noteDrawing })
  try {
    const devtools = await page.context().newCDPSession(page)
    const processor = await processorClock(page, 'TaskDuration')
    // The second day of a war, on which all wars can be visited.
    await page.request.post('dev/weekday?account=tolve', { data: { day: 2, hour: 15 } })
    await page.waitForTimeout(ARRIVAL)
    await page.evaluate(draws => {
      globalThis.onlyNotes = !draws
    }, draws)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate })
    for (const round of ROUNDS) {
      await rounds.before?.(devtools)
      const visits: Visit[] = []
      for (const name of names) {
        const before = await processor()
        const opening = await page.evaluate(open, [name, PanelId[name], PATIENCE] as const)
        if (opening) visits.push({ ...opening, name, work: (await processor()) - before })
        else console.error(`${name} did not open`)
        await page.evaluate(close, PAUSE)
      }
      await rounds.after(round, visits, page)
    }
  } finally {
    await end()
  }
}

/** From the tap to the first frame of the whole window. */
async function measure(names: readonly PanelName[], rate: number): Promise<Record<Round, Result[]>> {
  const results: Record<Round, Result[]> = { first: [], second: [] }
  const isGoal = rate > 1
  const unit = 'ms'
  await visit(names, rate, {
    after(round, visits) {
      const most = (first: number, second: number) => (isGoal ? (round === 'first' ? first : second) : undefined)
      const title = `${round} opening${isGoal ? `, processor slowed ${rate} times` : ''}`
      const sorted = visits.map(({ ms }) => ms).sort((a, b) => a - b)
      results[round] = [
        { name: `${title}: median`, value: median(sorted), unit, most: most(300, 100) },
        { name: '  nine of ten', value: sorted[Math.ceil(sorted.length * 0.9) - 1], unit, most: most(600, 250) },
      ]
      // On a slowed processor, this time would also include the pauses that slow it down.
      if (!isGoal)
        results[round].push({ name: '  processor time of the page, median', value: median(visits.map(({ work }) => work)), unit })
      if (process.env.WINDOWS)
        for (const { name, ms } of visits.sort((a, b) => b.ms - a.ms))
          console.log(`  ${round} ${name.padEnd(26)} ${ms.toFixed(0).padStart(5)} ms`)
    },
  })
  return results
}

/**
 * Measures how long a frame stays while a window opens. This runs in a game of its own that draws nothing: software takes up to
 * 90 ms to draw the battle alone, which would spoil the result.
 */
async function stutter(names: readonly PanelName[], rate: number): Promise<Record<Round, Result[]>> {
  const results: Record<Round, Result[]> = { first: [], second: [] }
  const unit = 'ms'
  const after = async (round: Round, visits: Visit[], page: Page) => {
    const frames = visits.map(({ frame }) => frame)
    const tasks = (await page.evaluate(() => longTasks.splice(0))).filter(({ startTime, duration }) =>
      visits.some(({ begun, ms }) => startTime < begun + ms && startTime + duration > begun),
    )
    const longestTask = Math.max(LONG_TASK, ...tasks.map(({ duration }) => duration))
    results[round] = [
      { name: '  longest frame meanwhile, median', value: median(frames), unit },
      { name: '  longest of all', value: Math.max(...frames), unit, most: 100 },
      { name: `  longest task of the page, from ${LONG_TASK} on`, value: longestTask, unit, most: 100 },
    ]
    if (process.env.WINDOWS)
      for (const { name, frame } of visits.sort((a, b) => b.frame - a.frame).slice(0, 8))
        console.log(`  ${round} ${name.padEnd(26)} longest frame ${frame.toFixed(0)} ms`)
  }
  await visit(names, rate, { after }, false)
  return results
}

/** Measures where the time goes. This runs in a game of its own, since the profiler slows it down. */
async function split(names: readonly PanelName[], rate: number): Promise<Record<Round, Result[]>> {
  const results: Record<Round, Result[]> = { first: [], second: [] }
  let watch: Split | null = null
  await visit(names, rate, {
    async before(devtools) {
      watch ??= await Split.on(devtools)
      await watch.start()
    },
    async after(round, visits, page) {
      const parts = await watch!.stop(page, visits)
      results[round] = Object.entries(parts).map(([name, value]) => ({ name: `    ${name}, on average`, value, unit: 'ms' }))
    },
  })
  return results
}

/** How fast windows open, and how smoothly. */
export async function openSpeed(wanted: readonly string[] = []): Promise<Result[]> {
  const chosen = WINDOWS.filter(name => wanted.includes(name))
  const names = chosen.length > 0 ? chosen : WINDOWS
  const slowed = await measure(names, SLOWER)
  const frames = await stutter(names, SLOWER)
  const parts = await split(names, SLOWER)
  const usual = await measure(names, 1)
  return [
    ...ROUNDS.flatMap(round => [...slowed[round], ...frames[round], ...parts[round]]),
    ...ROUNDS.flatMap(round => usual[round]),
  ]
}
