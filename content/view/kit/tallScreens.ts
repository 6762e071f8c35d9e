import type { ViewNode } from '../node'

// Decides where a view that fills the screen uses the extra height of a tall screen.

const HEAD_BOTTOM = 112
const FOOT_TOP = 1166
/** Lower lists do not count as the main list of a page. */
const MAIN_LIST_HEIGHT = 300
/** The seam is this far above the end of the list, so that a background that ends slightly earlier grows too. */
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
  /** Parts of a page that are not its content. */
  hall?: ViewNode
  paper?: ViewNode | false
}

/**
 * Makes a view as high as the screen, even if its panel is centred. The extra height is inserted at the seam: nodes above it
 * keep their place, those below it move down with the lower edge, and lists, pictures and rich texts across it grow. By default
 * the seam is the end of the main list; without such a list the content is centred. If any content
 * uses `pin` or `follow`, none is moved automatically.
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
