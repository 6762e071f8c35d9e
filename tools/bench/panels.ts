import type { Page } from '@playwright/test'
import type { TUIList } from '../../src/ui/kit/tuiList'
import { openGame } from '../game'
import { median, type Result } from './result'

/** A phone's processor against that of this machine. */
const SLOWER = 4
const STEP = 60

declare let list: TUIList

const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve))

/** Milliseconds of processor time that a phone would spend on each step's script, whatever else this machine does. */
async function timeSteps(page: Page, steps: number, step: (index: number) => Promise<void>): Promise<number[]> {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const script = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return metrics.find(one => one.name === 'ScriptDuration')!.value * 1000 * SLOWER
  }
  const times: number[] = []
  let before = await script()
  for (let i = 0; i < steps; i++) {
    await step(i)
    const now = await script()
    times.push(now - before)
    before = now
  }
  await session.detach()
  return times
}

/** Lists in the running client. */
export async function panelSpeed(): Promise<Result[]> {
  const { page, close } = await openGame({ width: 180, height: 320 })
  try {
    await page.evaluate(() => {
      const { tCreator, uiManager } = game.managerHub
      const made = tCreator.createList()
      made.setParent(uiManager.layer3)
      made.setSize(620, 1000)
      const cell = () => {
        const node = tCreator.createNode()
        node.setHierarchy('resources/ui/item/item_itemGrid.lh')
        return node
      }
      made.setCallBacks(
        cell,
        (index: number) => index,
        () => 1000,
        made,
      )
      made.setFormat(146, 150, 'vertical', 4)
      made.refreshNow()
      Object.assign(globalThis, { list: made })
    })
    for (let i = 0; i < 30; i++) await page.evaluate(nextFrame)
    const times = await timeSteps(page, 36500 / STEP, index =>
      page.evaluate(y => {
        list.component!.scrollY = y
        return new Promise<void>(resolve => requestAnimationFrame(() => resolve()))
      }, index * STEP),
    )
    const shown = await page.evaluate(() => list.getItemNode().component!.childCount)
    return [
      { name: 'list of 1000 icon cells scrolls: longest frame', value: Math.max(...times), unit: 'ms', most: 33 },
      { name: 'list of 1000 icon cells scrolls: median frame', value: median(times), unit: 'ms' },
      { name: 'cells that it holds in the tree', value: shown, unit: '', most: 45 },
    ]
  } finally {
    await close()
  }
}
