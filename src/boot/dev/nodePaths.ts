import { PanelId } from '#config/panels/panelId.table'
import { Label, type Node2D, type Point, ScrollPanel, stage } from '#engine'
import { hitTest } from '#engine/2d/hitTest'
import { configHub, managerHub } from '#hubs'
import type { BasePanel } from '#ui/panels/basePanel'

// Finds nodes on the screen for tests and samples. A path is the names of a view, 'down/loginBtn', with these additions:
//   'bagPanel:closeBtn'       in this panel; without a name, in the frontmost panel that shows such a node
//   'itemList/#2/buyBtn'      the third of the cells that are made, in reading order (the third child of any other node)
//   'itemList/~王室宝箱/buyBtn'  the first cell (or child) that shows this text
//   '=确定', 'foot/=确定'       the label with exactly this text, anywhere below

export type PanelName = keyof typeof PanelId

/** The open panel, host or main view of that name. An item tip under a temporary id counts as the panel of its class. */
export function openPanel(name: PanelName): BasePanel | undefined {
  const id = PanelId[name]
  const panelClass = configHub.panelInfoList.getPanelInfo(id)?.panelClass
  const panels = shownPanels()
  return (
    panels.find(panel => panel.getPanelId() === id) ??
    panels.find(panel => panel.panelInfo.panelClass === panelClass && !isRegistered(panel.getPanelId()))
  )
}

const isRegistered = (panelId: number) => names.has(panelId)

const names = new Map<number, string>(Object.entries(PanelId).map(([name, id]) => [id, name]))

export const nameOfPanel = (panel: BasePanel): string => names.get(panel.getPanelId()) ?? panel.panelInfo.panelClass

/** The open panels, from the front to the back. */
export function shownPanels(): BasePanel[] {
  const { uiManager } = managerHub
  const panels = [
    ...uiManager.openPanels.flatMap(panel => [panel.getInnerPanel(), panel, uiManager.getBasePanel(panel.getPanelId())]),
    uiManager.getPanel(PanelId.videoFightPanel),
    uiManager.getPanel(PanelId.videoBossFightPanel),
    uiManager.getCurMainView(),
    uiManager.mainMenu,
  ]
  return [...new Set(panels)].filter((panel): panel is BasePanel => !!panel?.component?.isShownIn(stage.root))
}

/** The node at a path. A shown one is preferred to a hidden one. */
export function findNode(path: string): Node2D | null {
  const [, name, rest] = /^(?:(\w+):)?(.*)$/s.exec(path)!
  if (name && !(name in PanelId)) throw new Error(`there is no panel "${name}"`)
  const roots = name ? [openPanel(name as PanelName)?.component] : [...shownPanels().map(panel => panel.component), stage.root]
  const steps = rest === '' ? [] : rest.split(/(?<!=.*)\//)
  const found = roots.flatMap(root =>
    root ? steps.reduce((nodes, step) => nodes.flatMap(node => follow(node, step)), [root]) : [],
  )
  return found.find(node => node.isShownIn(stage.root)) ?? found[0] ?? null
}

function follow(node: Node2D, step: string): Node2D[] {
  const text = step.slice(1)
  if (step.startsWith('#')) return cellsOf(node).slice(Number(text), Number(text) + 1)
  if (step.startsWith('~')) return cellsOf(node).filter(cell => textsIn(cell).some(words => words.includes(text)))
  if (step.startsWith('=')) return shownNodes(node).filter(shown => shown instanceof Label && textOf(shown) === text)
  const { children } = node instanceof ScrollPanel ? node.content : node
  return children.filter(child => child.name === step).reverse()
}

/** The cells of a list lie in the first layer of its content. */
export function cellsOf(node: Node2D): Node2D[] {
  const holder = node instanceof ScrollPanel ? node.content.childAt(0) : node
  const cells = holder?.children.filter(cell => cell.visible) ?? []
  return node instanceof ScrollPanel ? cells.sort((a, b) => topOf(a) - topOf(b) || a.x - b.x) : cells
}

const topOf = (node: Node2D) => Math.round(node.y - node.height * node.scaleY * node.anchorY)

/** A node and all that is drawn below it, in drawing order. */
export function shownNodes(node: Node2D, found: Node2D[] = []): Node2D[] {
  if (!node.visible || node.alpha <= 0 || node.masked || node.scaleX === 0 || node.scaleY === 0) return found
  found.push(node)
  for (const child of node.drawOrder) shownNodes(child, found)
  return found
}

/** What a label says, without the tags of rich text. */
export function textOf(label: Label): string {
  if (!label.rich) return label.text
  return label.layout.lines.map(line => line.pieces.map(piece => piece.text).join('')).join('')
}

export const textsIn = (node: Node2D): string[] =>
  shownNodes(node).flatMap(shown => (shown instanceof Label && textOf(shown) !== '' ? [textOf(shown)] : []))

/** The path of a node for a message, from a root down. */
export function pathOf(node: Node2D, root: Node2D = stage.root): string {
  const steps: string[] = []
  for (let at = node; at !== root && at.parent; at = at.parent) {
    const list = at.parent.parent?.parent
    const index = list instanceof ScrollPanel ? cellsOf(list).indexOf(at) : -1
    if (index >= 0) steps.unshift(`#${index}`)
    else if (at.name) steps.unshift(at.name)
  }
  return steps.join('/') || `a ${node.constructor.name} without a name`
}

export const middleOf = (node: Node2D): Point => node.toStage(node.width / 2, node.height / 2)

export const isOnStage = ({ x, y }: Point): boolean => x >= 0 && y >= 0 && x < stage.width && y < stage.height

/**
 * Why a finger at the middle of a node would not reach it; null when it would. A label or picture is reached through the
 * button or cell that it lies in.
 */
export function obstacleOf(node: Node2D): string | null {
  if (!node.isShownIn(stage.root)) return 'it is hidden'
  const middle = middleOf(node)
  if (!isOnStage(middle)) return 'it lies off the screen'
  const hit = hitTest(stage.root, middle.x, middle.y)
  if (hit && node.contains(hit)) return null
  if (hit && !hit.contains(node)) return `it is covered by ${pathOf(hit)}`
  return hit?.listensToTouch && node.kind !== 'btn' ? null : 'it takes no taps there'
}

/** Why a tap at a point would not count now; null when it would. */
export const refusalAt = ({ x, y }: Point): string | null => stage.screen?.refusalAt(x, y) ?? null

/** Whether a panel is there as a whole: the next frame shows it. */
export const isComplete = (name: PanelName): boolean =>
  !managerHub.uiManager.hasLoads && !stage.screen?.isReceiving && openPanel(name) !== undefined

/** Where to tap for the node at a path, or why that is not possible now. */
export function aimAt(path: string): Point | string {
  const node = findNode(path)
  if (!node) return `there is no such node in ${shownPanels().map(nameOfPanel).join(', ') || 'an empty screen'}`
  return obstacleOf(node) ?? middleOf(node)
}

/** Where a point of the stage lies in the page, in CSS pixels. */
export function onPage({ x, y }: Point): Point {
  const box = stage.screen!.canvas.getBoundingClientRect()
  const scale = box.width / stage.width
  return { x: box.left + x * scale, y: box.top + y * scale }
}
