import { isOnStage, middleOf, nameOfPanel, pathOf, shownNodes, shownPanels } from '#boot/dev/nodePaths'
import { type Node2D, type Point, ScrollPanel, stage, TextInput } from '#engine'
import { hitTest } from '#engine/2d/hitTest'

/** Something on the screen that a finger reaches now. */
export interface Control {
  kind: 'tap' | 'scroll' | 'type'
  /** The same whenever this control is met again. */
  key: string
  node: Node2D
  at: Point
}

/** Cells of a list beyond these count as one control. */
const DISTINCT_CELLS = 12
/** Where a node is tried, in portions of its size: the middle of a dim layer lies under its dialog. */
const SPOTS = [
  [0.5, 0.5],
  [0.01, 0.01],
  [0.5, 0.93],
  [0.5, 0.15],
]

export const frontPanel = (): string => shownPanels().map(nameOfPanel)[0] ?? 'nothing'

/** The controls that lie on top, in drawing order. */
export function controlsOnScreen(): Control[] {
  const found: Omit<Control, 'key'>[] = []
  const nodes = shownNodes(stage.root)
  for (let i = nodes.length - 1; i > 0; i--) {
    const node = nodes[i]
    const isCurtain = fillsStage(node)
    const kind = node instanceof TextInput ? 'type' : node instanceof ScrollPanel ? 'scroll' : node.listensToTouch && 'tap'
    if (!kind && !isCurtain) continue
    const at = kind === 'scroll' ? middleInside(node) : spotOn(node)
    if (at && kind) found.push({ kind, node, at })
    // What lies behind a dialog is in no finger's reach.
    if (at && isCurtain && kind !== 'scroll') break
  }
  const front = frontPanel()
  const seen = new Map<string, number>()
  return found.reverse().map(control => {
    // Nodes that were made in code often share their path.
    const path = `${front} ${pathOf(control.node).replace(/#\d+/g, '#')}`
    const index = seen.get(path) ?? 0
    seen.set(path, index + 1)
    return { ...control, key: index === 0 ? path : `${path} ${Math.min(index, DISTINCT_CELLS)}` }
  })
}

function fillsStage(node: Node2D): boolean {
  if (node.width < stage.width || node.height < stage.height) return false
  const [from, to] = [node.toStage(0, 0), node.toStage(node.width, node.height)]
  return from.x <= 0 && from.y <= 0 && to.x >= stage.width && to.y >= stage.height
}

const hitAt = (point: Point) => (isOnStage(point) ? hitTest(stage.root, point.x, point.y) : null)

function middleInside(node: Node2D): Point | undefined {
  const middle = middleOf(node)
  const hit = hitAt(middle)
  return hit && node.contains(hit) ? middle : undefined
}

function spotOn(node: Node2D): Point | undefined {
  for (const [x, y] of SPOTS) {
    const spot = node.toStage(node.width * x, node.height * y)
    if (hitAt(spot) === node) return spot
  }
  return undefined
}
