import type { TUIList } from '../../src/ui/kit/tuiList'
import { openGame } from '../.ui1game'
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
    const prof = await page.context().newCDPSession(page)
    await prof.send('Profiler.enable')
    await prof.send('Profiler.setSamplingInterval', { interval: 200 })
    await prof.send('Profiler.start')
    const times = await timeSteps(page, 36500 / STEP, index =>
      page.evaluate(y => {
        list.component!.scrollY = y
        return new Promise<void>(resolve => requestAnimationFrame(() => resolve()))
      }, index * STEP),
    )
    const longest = Math.max(...times) * SLOWER
    const { profile } = await prof.send('Profiler.stop')
    const byId = new Map(profile.nodes.map(n => [n.id, n]))
    const parent = new Map()
    for (const n of profile.nodes) for (const c of n.children ?? []) parent.set(c, n.id)
    const name = id => {
      const n = byId.get(id)
      return n.callFrame.functionName || '?'
    }
    const tasks = []
    let cur = null
    profile.samples.forEach((id, i) => {
      const nm = name(id)
      const d = profile.timeDeltas[i] / 1000
      if (nm === '(idle)' || nm === '(program)') {
        cur = null
        return
      }
      if (!cur) {
        cur = { total: 0, self: new Map() }
        tasks.push(cur)
      }
      cur.total += d
      const k = nm === '(garbage collector)' ? nm : nm + '<' + name(parent.get(id) ?? id)
      cur.self.set(k, (cur.self.get(k) ?? 0) + d)
    })
    for (const t of tasks.sort((a, b) => b.total - a.total).slice(0, 8))
      console.log(
        t.total.toFixed(1),
        [...t.self]
          .sort((a, b) => b[1] - a[1])
          .slice(0, 6)
          .map(([k, v]) => k + ' ' + v.toFixed(1))
          .join(' | '),
      )
    const shown = await page.evaluate(() => list.getItemNode().component!.childCount)
    return [
      { name: 'list of 1000 icon cells scrolls: longest frame', value: longest, unit: 'ms', most: 33 },
      { name: 'list of 1000 icon cells scrolls: median frame', value: median(times) * SLOWER, unit: 'ms' },
      { name: 'cells that it holds in the tree', value: shown, unit: '', most: 45 },
    ]
  } finally {
    await close()
  }
}
