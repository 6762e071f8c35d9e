import { nameOfPanel, shownNodes } from '#boot/dev/nodePaths'
import { PayType } from '#config/items/itemId.table'
import { UIConst } from '#config/panels/uiConst'
import { Image2D, type Node2D, ScrollPanel, stage } from '#engine'
import { dataHub, managerHub } from '#hubs'
import type { BasePanel } from '#ui/panels/basePanel'
import { type Control, controlsOnScreen } from '../monkey/controls'
import { doDeed, frontPanel } from './dotDeeds'
import type { SteppedClient } from './steppedClient'

/** The visible red dots in some nodes. */
export function dotsIn(...roots: Node2D[]): Node2D[] {
  const { Reddot, ReddotNum } = UIConst
  const skins = [Reddot, ReddotNum].map(name => managerHub.pathManager.getCommonPic(name))
  const nodes = new Set(roots.flatMap(root => shownNodes(root)))
  return [...nodes].filter(node => node instanceof Image2D && skins.includes(node.skin))
}

/** Parts of paths whose controls only switch the view, so that one tap on each is enough. */
const CHOICES = /btnList|tabBar|tabBtn|tabList|tabView|tabItem|\/day\d/
const MOST_TAPS = 40
/** How often a control is tapped again although nothing changes. */
const PATIENCE = 2
const ANIMATION_MS = 4000

/** The front panel and its hosts: tabs can contain tabs. */
function frontWindow(): [front: BasePanel, ...hosts: BasePanel[]] {
  const { uiManager } = managerHub
  const front = frontPanel()
  const open = uiManager.openPanels.find(panel => panel.getInnerPanel() === front) ?? front
  return [front, open, uiManager.getBasePanel(open.getPanelId()) ?? open]
}

/** The name of the outermost panel, which does not depend on the open tab. */
const nameOfWindow = () => nameOfPanel(frontWindow().at(-1)!)

/** Controls with a red dot in some panels. Controls with an action come before the tabs that show them. */
function lit(panels: BasePanel[]): Control[] {
  const dots = dotsIn(...panels.map(panel => panel.component!))
  // Finding out what a finger reaches takes far longer.
  const controls = dots.length > 0 ? controlsOnScreen().filter(({ kind }) => kind === 'tap') : []
  const found = dots.flatMap(dot => {
    const owner = dot.parent!
    const control =
      controls.find(({ node }) => node === owner) ??
      controls.find(({ node }) => owner.contains(node)) ??
      controls.findLast(({ node }) => node.contains(owner))
    return control ?? []
  })
  return found.sort((a, b) => Number(CHOICES.test(a.path)) - Number(CHOICES.test(b.path)))
}

/** Scrolls the lists of the front panel until `find` returns something. */
async function scrolledTo<T>(client: SteppedClient, find: () => T | undefined): Promise<T | undefined> {
  for (const list of shownNodes(frontPanel().component!)) {
    if (!(list instanceof ScrollPanel)) continue
    for (const [bar, room] of [
      [list.horizontalBar, list.width],
      [list.verticalBar, list.height],
    ] as const) {
      for (bar.value = 0; bar.value < bar.max; ) {
        bar.value = Math.min(bar.value + room / 2, bar.max)
        await client.run(100)
        const found = find()
        if (found) return found
      }
      bar.value = 0
    }
  }
  return undefined
}

/** Values that change after a successful tap: the dots, and the player's power or gold. */
const standing = () => {
  const { fight, moneyInfo } = dataHub.selfPlayerInfo
  return `${dotsIn(stage.root).length} ${fight} ${moneyInfo.getMoneyCountByType(PayType.Gold)}`
}

const keyOf = ({ path, label }: Control) => `${path} ${label}`

/**
 * Taps every control with a red dot in an open window, performs the remaining action there, and closes the panels that open,
 * until the count of the dot is 0.
 */
export async function followDot(client: SteppedClient, redDotId: number): Promise<boolean> {
  const isLit = () => managerHub.redDotManager.getPopCountById(redDotId) > 0
  const home = nameOfWindow()
  const tried = new Map<string, number>()
  const next = (panels = frontWindow().slice(0, 1)) =>
    lit(panels).find(control => (tried.get(keyOf(control)) ?? 0) < (CHOICES.test(control.path) ? 1 : PATIENCE))
  for (let taps = 0; taps < MOST_TAPS && isLit(); taps++) {
    let control = next() ?? (await scrolledTo(client, next))
    if (!control && (await doDeed(client))) continue
    control ??= next(frontWindow())
    if (!control) {
      // The animation of the last tap may still be running.
      if (nameOfWindow() === home) await client.run(ANIMATION_MS)
      if (nameOfWindow() === home) return !isLit()
      managerHub.uiManager.closePanel(frontPanel().getPanelId())
      await client.run()
      continue
    }
    const before = standing()
    await client.tap(control.at)
    if (CHOICES.test(control.path) || standing() === before) tried.set(keyOf(control), (tried.get(keyOf(control)) ?? 0) + 1)
  }
  return !isLit()
}
