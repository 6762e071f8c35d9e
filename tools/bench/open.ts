import type { Page } from '@playwright/test'
import type { PanelName } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { openGame } from '../game'
import { processorClock } from './processorTime'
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

/** A middling phone's processor against this machine's. */
const SLOWER = 4
/** Milliseconds on the main screen before the first window, and between two. */
const ARRIVAL = 8000
const PAUSE = 600
const PATIENCE = 10_000

declare global {
  /** Page time at which something was last drawn. */
  var drawnAt: number
}

interface Opening {
  /** Page time. */
  begun: number
  /** Milliseconds until the first picture of the whole window. */
  ms: number
  /** The longest time between two frames meanwhile. */
  frame: number
}

/** Runs in the page before the client: notes when it draws. */
function noteDrawing(): void {
  const { prototype } = WebGL2RenderingContext
  const { drawElements } = prototype
  prototype.drawElements = function (...args) {
    globalThis.drawnAt = performance.now()
    drawElements.apply(this, args)
  }
}

/** Runs in the page: opens a panel and waits until it is drawn. */
async function open([name, panelId, patience]: readonly [PanelName, number, number]): Promise<Opening | null> {
  const { uiManager } = game.managerHub
  const { isComplete } = await loadNodePaths()
  const next = () => new Promise<void>(resolve => requestAnimationFrame(() => resolve()))
  await next()
  const begun = performance.now()
  uiManager.showPanel(panelId)
  let last = begun
  let frame = 0
  let opening: Opening | null = null
  while (last < begun + patience && !opening) {
    await next()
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

async function measure(page: Page, names: readonly PanelName[], rate: number): Promise<Result[]> {
  const devtools = await page.context().newCDPSession(page)
  const split = await Split.on(devtools)
  const processor = await processorClock(page, 'TaskDuration')
  // The second day of a war, on which all wars can be visited.
  await page.request.post('dev/weekday?account=tolve', { data: { day: 2, hour: 15 } })
  await page.waitForTimeout(ARRIVAL)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate })
  const results: Result[] = []
  for (const which of ['first', 'second']) {
    await split.start()
    const openings: (Opening & { name: string; work: number })[] = []
    for (const name of names) {
      const before = await processor()
      const opening = await page.evaluate(open, [name, PanelId[name], PATIENCE] as const)
      if (opening) openings.push({ ...opening, name, work: (await processor()) - before })
      else console.error(`${name} did not open`)
      await page.evaluate(close, PAUSE)
    }
    const parts = await split.stop(page, openings)
    const sorted = openings.map(({ ms }) => ms).sort((a, b) => a - b)
    const isGoal = rate > 1
    const unit = 'ms'
    const most = (first: number, second: number) => (isGoal ? (which === 'first' ? first : second) : undefined)
    const title = `${which} opening${isGoal ? `, processor slowed ${rate} times` : ''}`
    results.push({ name: `${title}: median`, value: median(sorted), unit, most: most(300, 100) })
    results.push({ name: '  nine of ten', value: sorted[Math.ceil(sorted.length * 0.9) - 1], unit, most: most(600, 250) })
    const frames = openings.map(({ frame }) => frame)
    results.push({ name: '  longest frame meanwhile, median', value: median(frames), unit })
    results.push({ name: '  longest of all', value: Math.max(...frames), unit, most: most(100, 100) })
    // The slowed processor only pretends to work.
    if (!isGoal)
      results.push({ name: '  processor time of the page, median', value: median(openings.map(({ work }) => work)), unit })
    for (const [name, value] of Object.entries(parts)) results.push({ name: `    ${name}, on average`, value, unit })
    if (process.env.WINDOWS)
      for (const { name, ms, frame } of openings.sort((a, b) => b.ms - a.ms))
        console.log(`  ${which} ${name.padEnd(26)} ${ms.toFixed(0).padStart(5)} ms, longest frame ${frame.toFixed(0)}`)
  }
  await devtools.detach()
  return results
}

/** From the tap to the first picture of the whole window. */
export async function openSpeed(wanted: readonly string[] = []): Promise<Result[]> {
  const chosen = WINDOWS.filter(name => wanted.includes(name))
  const names = chosen.length > 0 ? chosen : WINDOWS
  const results: Result[] = []
  for (const rate of [SLOWER, 1]) {
    // Small pictures, since software draws them here.
    const { page, close } = await openGame({ width: 270, height: 480, minify: false, before: noteDrawing })
    try {
      results.push(...(await measure(page, names, rate)))
    } finally {
      await close()
    }
  }
  return results
}
