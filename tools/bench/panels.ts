import type { TUIList } from '../../src/ui/kit/tuiList'
import { openGame } from '../game'
import { timeSteps } from './processorTime'
import { median, type Result } from './result'

/** A phone's processor against that of this machine. */
const SLOWER = 4
const STEP = 60

declare let list: TUIList

const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve))

/** Lists in the running client. */
export async function panelSpeed(): Promise<Result[]> {
  const { page, close } = await openGame({ width: 180, height: 320 })
  try {
    await page.evaluate(() => {
      const { tCreator, uiManager } = game.managerHub
      // The battle has a measurement of its own.
      for (const layer of game.dataHub.scene2d!.children) layer.visible = layer === uiManager.layer3
      const made = tCreator.createList()
      made.setParent(uiManager.layer3)
      made.setSize(620, 1000)
      const items = [1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12].flatMap(bag => game.dataHub.itemInfoList.getItemList(bag))
      const cell = (index: number) => {
        const grid = tCreator.createItemGrid()
        grid.setItemInfo(items[(index * 7) % items.length])
        grid.addTouchTip()
        return grid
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
    const longest = Math.max(...times) * SLOWER
    const shown = await page.evaluate(() => list.getItemNode().component!.childCount)
    const session = await page.context().newCDPSession(page)
    await session.send('HeapProfiler.collectGarbage')
    const { usedSize } = await session.send('Runtime.getHeapUsage')
    return [
      { name: 'list of 1000 icon cells scrolls: longest frame', value: longest, unit: 'ms', most: 33 },
      { name: 'list of 1000 icon cells scrolls: median frame', value: median(times) * SLOWER, unit: 'ms' },
      { name: 'script memory with all its cells made', value: usedSize / 2 ** 20, unit: 'MB' },
      { name: 'cells that it holds in the tree', value: shown, unit: '', most: 45 },
    ]
  } finally {
    await close()
  }
}
