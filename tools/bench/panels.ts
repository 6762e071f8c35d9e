import type { Page } from '@playwright/test'
import type { ItemInfo } from '#state/itemInfo'
import type { TUIList } from '#ui/kit/tuiList'
import { openGame } from '../game'
import { timeSteps } from './processorTime'
import { reference } from './reference'
import { median, type Result } from './result'

/** How many times slower a phone's processor is than this machine's. */
const SLOWER = 4
const CELLS = 1000
const COLUMNS = 4
const ROW = 150
const STEP = 60
/** Other load on the machine slows single frames down, so the fastest round counts. */
const ROUNDS = 4

declare global {
  /** The list that is being scrolled. */
  var list: TUIList | undefined
}

/** Shows a list of all kinds of items, and removes the previous one. */
function openList(page: Page): Promise<void> {
  return page.evaluate(
    ({ count, columns, row }) => {
      const { configHub, dataHub, managerHub } = game
      const { tCreator, uiManager } = managerHub
      // Hides the battle, which is measured separately.
      for (const layer of dataHub.scene2d!.children) layer.visible = layer === uiManager.layer3
      globalThis.list?.dispose()
      const items = configHub.itemtemplateList.getAll()
      const Item = dataHub.itemInfoList.getItemInfoByTempId(items[0].id)!.constructor as new () => ItemInfo
      const made = tCreator.createList()
      made.setParent(uiManager.layer3)
      made.setSize(620, 1000)
      const cell = (index: number) => {
        const item = new Item()
        item.setTempId(items[index % items.length].id)
        item.setCount(index)
        const grid = tCreator.createItemGrid()
        grid.setItemInfo(item)
        return grid
      }
      made.setCallBacks(
        cell,
        (index: number) => index,
        () => count,
        made,
      )
      made.setFormat(146, row, 'vertical', columns)
      made.refreshNow()
      Object.assign(globalThis, { list: made })
    },
    { count: CELLS, columns: COLUMNS, row: ROW },
  )
}

const scrollTo = (page: Page, place: number) =>
  page.evaluate(y => {
    list!.component!.scrollY = y
    return new Promise<void>(resolve => requestAnimationFrame(() => resolve()))
  }, place)

/** Speed of lists in the running client. */
export async function panelSpeed(): Promise<Result[]> {
  const { page, close } = await openGame({ width: 180, height: 320 })
  try {
    const rounds: number[][] = []
    // The first round loads the pictures and is not counted.
    for (let round = 0; round <= ROUNDS; round++) {
      await openList(page)
      for (let i = 0; i < 30; i++) await scrollTo(page, 0)
      const times = await timeSteps(page, ((CELLS / COLUMNS) * ROW - 1000) / STEP, index => scrollTo(page, index * STEP))
      if (round > 0) rounds.push(times)
    }
    const unit = (await reference(page)) / SLOWER
    const longest = Math.min(...rounds.map(times => Math.max(...times))) / unit
    const shown = await page.evaluate(() => list!.getItemNode().component!.childCount)
    const session = await page.context().newCDPSession(page)
    await session.send('HeapProfiler.collectGarbage')
    const { usedSize } = await session.send('Runtime.getHeapUsage')
    return [
      { name: 'list of 1000 icon cells scrolls: longest frame', value: longest, unit: 'ref', most: 33 },
      { name: 'list of 1000 icon cells scrolls: median frame', value: median(rounds.flat()) / unit, unit: 'ref' },
      { name: 'script memory with all its cells made', value: usedSize / 2 ** 20, unit: 'MB' },
      { name: 'cells that it holds in the tree', value: shown, unit: '', most: 45 },
    ]
  } finally {
    await close()
  }
}
