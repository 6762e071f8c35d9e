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

/** The controls that lie on top. */
export function controlsOnScreen(): Control[] {
  const controls: Control[] = []
  const front = frontPanel()
  const seen = new Map<string, number>()
  for (const node of shownNodes(stage.root)) {
    const kind = node instanceof TextInput ? 'type' : node instanceof ScrollPanel ? 'scroll' : node.listensToTouch && 'tap'
    const at = kind && node !== stage.root && (kind === 'scroll' ? middleInside(node) : spotOn(node))
    if (!at) continue
    // Nodes that were made in code often share their path.
    const path = `${front} ${pathOf(node).replace(/#\d+/g, '#')}`
    const index = seen.get(path) ?? 0
    seen.set(path, index + 1)
    controls.push({ kind, key: index === 0 ? path : `${path} ${Math.min(index, DISTINCT_CELLS)}`, node, at })
  }
  return controls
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
