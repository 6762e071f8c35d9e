import { middleOf, obstacleOf, shownNodes } from '#boot/dev/nodePaths'
import { type Node2D, ScrollPanel, stage } from '#engine'
import { lineOf, overhang, rectOf, type Tell } from './boxes'

/** Design pixels of a button's rim that may lie beyond the edge of the screen. */
const RIM = 12

/** Checks the buttons among the shown nodes of a panel. */
export function checkButtons(nodes: readonly Node2D[], tell: Tell): void {
  for (const button of nodes) {
    if (button.kind !== 'btn' || isScrolledAway(button)) continue
    // Switched off on purpose.
    if (lineOf(button).some(node => node.touchEnabled === false)) continue
    const { x, y } = overhang(rectOf(button), rectOf(stage.root))
    const isInList = lineOf(button).some(node => node instanceof ScrollPanel)
    const obstacle = obstacleOf(button)
    if (obstacle?.includes('off the screen') || (!isInList && Math.max(x, y) > RIM))
      tell('offScreen', button, 'the button lies off the screen')
    else if (!shownNodes(button).some(node => node.listensToTouch)) tell('noHandler', button, 'the button has no handler')
    else if (obstacle) tell('covered', button, `the button can't be tapped: ${obstacle}`)
  }
}

function isScrolledAway(button: Node2D): boolean {
  const middle = middleOf(button)
  return lineOf(button).some(list => {
    if (!(list instanceof ScrollPanel)) return false
    const { x, y } = list.fromStage(middle.x, middle.y)
    return (
      (list.direction !== 'vertical' && (x < 0 || x >= list.width)) ||
      (list.direction !== 'horizontal' && (y < 0 || y >= list.height))
    )
  })
}
