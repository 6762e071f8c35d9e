import type { ViewNode } from '../node'

// Where the extra height of a tall screen goes in a view that fills the screen.

const HEAD_BOTTOM = 112
const FOOT_TOP = 1166
/** A lower list is a detail of its page. */
const MAIN_LIST_HEIGHT = 300
/** The seam lies this far above the end of the list, so that a ground which ends a little earlier grows too. */
const SEAM_INSET = 40

const bottomOf = (node: ViewNode) => node.y + node.h * node.scale
const isOnBar = (node: ViewNode) => node.y >= FOOT_TOP || bottomOf(node) <= HEAD_BOTTOM
const placesItself = (node: ViewNode) => node.more.edges !== undefined || node.more.drift !== undefined

function seamOf(content: readonly ViewNode[]): number | undefined {
  const lists = content.filter(node => node.kind === 'list' && node.h >= MAIN_LIST_HEIGHT)
  return lists.length > 0 ? Math.max(...lists.map(bottomOf)) - SEAM_INSET : undefined
}

interface Parts {
  seam?: number
  /** Of a page; they are not its content. */
  hall?: ViewNode
  paper?: ViewNode | false
}

/**
 * Makes a view as high as the screen, also where its panel is centred. The extra height opens at the seam: nodes above it
 * stay, those below follow the lower edge, lists, pictures and rich texts across it grow. The seam is the end of the main list unless
 * given; without either the content stays in the middle. Content that uses `pin` or `follow` has to place all of itself.
 */
export function fullHeight<Root extends ViewNode>(root: Root, { seam, hall, paper }: Parts = {}): Root {
  const grow = (node: ViewNode) => node.pin({ top: node.y, bottom: root.h - bottomOf(node) })
  const distribute = () => {
    const content = root.kids.filter(node => node !== hall && node !== paper && !isOnBar(node))
    const at = content.some(placesItself) ? null : (seam ?? seamOf(content))
    for (const node of root.kids) if (node.y >= FOOT_TOP && !placesItself(node)) node.follow('bottom')
    for (const node of content) {
      const grows = node.kind === 'list' || node.kind === 'img' || node.kind === 'rich'
      if (at === undefined) node.follow('middle')
      else if (at === null || bottomOf(node) <= at) continue
      else if (grows && node.y < at) grow(node)
      else node.follow('bottom')
    }
    if (paper && at === undefined) paper.follow('middle')
    else if (paper) grow(paper)
  }
  root.onArranged = () => {
    root.onArranged = undefined
    distribute()
  }
  return root.pin({ centerX: 0, top: 0, bottom: 0 })
}
