import { isOnStage, middleOf, nameOfPanel, pathOf, shownNodes, shownPanels, textsIn } from '#boot/dev/nodePaths'
import { type Node2D, type Point, ScrollPanel, stage, TextInput } from '#engine'
import { hitTest } from '#engine/2d/hitTest'

/** A control on the screen that can be tapped now. */
export interface Control {
  kind: 'tap' | 'scroll' | 'type'
  /** Panel and path of the control, which are the same for all cells of a list. */
  path: string
  /** Distinguishes controls with the same path: their text, or their position among them. */
  label: string
  /** Whether the control has a text, like tabs and cards, but unlike item cells. */
  speaks: boolean
  node: Node2D
  at: Point
}

/** Controls without a text: from this position on, those with the same path count as one. */
const DISTINCT_PLACES = 12
const LABEL_LENGTH = 16
/** Positions to try in a node, as shares of its size. The middle of a dim layer may be covered by its dialog. */
const SPOTS = [
  [0.5, 0.5],
  [0.01, 0.01],
  [0.5, 0.93],
  [0.5, 0.15],
]

/** Part of the stage tools in test builds. It stops the game's clock, after which no panel would open. */
const PAUSE = 'pauseLabel'

export const frontPanel = (): string => shownPanels().map(nameOfPanel)[0] ?? 'nothing'

/** The controls that are not covered, in drawing order. */
export function controlsOnScreen(): Control[] {
  const found: Omit<Control, 'path' | 'label' | 'speaks'>[] = []
  const nodes = shownNodes(stage.root)
  for (let i = nodes.length - 1; i > 0; i--) {
    const node = nodes[i]
    const isCurtain = fillsStage(node)
    const kind = node instanceof TextInput ? 'type' : node instanceof ScrollPanel ? 'scroll' : node.listensToTouch && 'tap'
    if ((!kind && !isCurtain) || node.name === PAUSE) continue
    const at = kind === 'scroll' ? middleInside(node) : spotOn(node)
    if (at && kind) found.push({ kind, node, at })
    // Controls behind a dialog can't be tapped.
    if (at && isCurtain && kind !== 'scroll') break
  }
  const front = frontPanel()
  const seen = new Map<string, number>()
  return found.reverse().map(control => {
    const path = `${front} ${pathOf(control.node).replace(/#\d+/g, '#')}`
    const index = seen.get(path) ?? 0
    seen.set(path, index + 1)
    const label = saidBy(rowOf(control.node)) || `${Math.min(index, DISTINCT_PLACES)}`
    return { ...control, path, label, speaks: saidBy(control.node) !== '' }
  })
}

/** The cell of a list that contains the node, or the node itself. */
function rowOf(node: Node2D): Node2D {
  let row = node
  for (let at: Node2D | null = node; at; at = at.parent) if (at.parent?.parent?.parent instanceof ScrollPanel) row = at
  return row
}

/** The text in a node, without numbers, since these change too often. */
const saidBy = (node: Node2D): string =>
  (
    textsIn(node)
      .join('')
      .match(/\p{Script=Han}/gu) ?? []
  )
    .join('')
    .slice(0, LABEL_LENGTH)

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
