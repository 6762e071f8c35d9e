import { middleOf, obstacleOf, shownNodes, textOf } from '#boot/dev/nodePaths'
import { BUTTON_OUTLINES, OFFER_HUES, outlineOfSkin } from '#config/panels/buttonOutlines.table'
import { Image2D, Label, type Node2D, ScrollPanel, stage } from '#engine'
import { lineOf, overhang, rectOf, type Tell } from './boxes'

/** Design pixels by which a button's edge may be off the screen. */
const RIM = 12

/** The same action must have the same colour on every screen. */
const HUES: readonly [caption: RegExp, hue: keyof typeof BUTTON_OUTLINES][] = [
  [/^(一键)?领取(奖励|收益)?$/, OFFER_HUES.claim],
  [/^(前往|去充值)$/, OFFER_HUES.go],
  [/^(￥\d+|\d+元)$/, OFFER_HUES.buy],
  [/^(挑战|合成)$/, 'green'],
  [/^(取消|预览)$/, 'blue'],
  [/^重置$/, 'wood'],
]

/** Checks the buttons among the visible nodes of a panel. */
export function checkButtons(nodes: readonly Node2D[], tell: Tell): void {
  for (const button of nodes) {
    if (button.kind !== 'btn' || isScrolledAway(button)) continue
    // Disabled on purpose.
    if (lineOf(button).some(node => node.touchEnabled === false)) continue
    const { x, y } = overhang(rectOf(button), rectOf(stage.root))
    const isInList = lineOf(button).some(node => node instanceof ScrollPanel)
    const obstacle = obstacleOf(button)
    if (obstacle?.includes('off the screen') || (!isInList && Math.max(x, y) > RIM))
      tell('offScreen', button, 'the button lies off the screen')
    else if (!shownNodes(button).some(node => node.listensToTouch)) tell('noHandler', button, 'the button has no handler')
    else if (obstacle) tell('covered', button, `the button can't be tapped: ${obstacle}`)
    checkHue(button, tell)
  }
}

function checkHue(button: Node2D, tell: Tell): void {
  const nodes = shownNodes(button)
  const caption = nodes.find(node => node instanceof Label)
  const wanted = caption && HUES.find(([words]) => words.test(textOf(caption)))?.[1]
  const ground = nodes.find(node => node instanceof Image2D && /\/btn_/.test(node.skin)) as Image2D | undefined
  if (!wanted || !ground || ground.gray) return
  const skin = /btn_\w+/.exec(ground.skin)![0]
  const isPlain = skin.startsWith('btn_grey')
  if (!isPlain && outlineOfSkin(skin) !== BUTTON_OUTLINES[wanted])
    tell('hue', button, `"${textOf(caption)}" stands on ${skin}, not on a ${wanted} button`)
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
