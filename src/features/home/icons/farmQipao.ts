import { Node2D } from '#engine'
import { managerHub } from '#hubs'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { TUINode } from '#ui/kit/tuiNode'
import { HomeText } from '../homeText.table'

const SIZE = [188, 85] as const
/** Positions of the bubble's centre. */
const PATH = { x: 39, top: 123, bottom: 153 }

/** Moves up and down below the farm icon while the player's farm is attacked. */
export class FarmQipao extends TUINode {
  private readonly label: TUILabel
  private step = 0

  constructor() {
    super()
    const { tCreator } = managerHub
    const node = new Node2D()
    node.name = 'farmQipao'
    node.setSize(...SIZE)
    node.setAnchor(0.5, 0.5)
    node.setPosition(PATH.x, PATH.top)
    this.setPrefab(node)
    this.setTouchEnable(true)
    const bg = tCreator.createImage()
    bg.setSize(...SIZE)
    bg.loadOutPic('resources/ui/outPic/xiaoqipaotiaoxin.png')
    this.addNode(bg)
    const label = tCreator.createLabel()
    label.setPosition(10, 20)
    label.setSize(168, 54)
    label.setRich(true)
    label.setAlign('left')
    label.setWordWrap(true)
    label.setFontSize(20)
    label.setColor('#7d4e32')
    this.addNode(label)
    this.label = label
  }

  setTip(): void {
    this.label.setStringById(HomeText.farmAttacked)
    this.component!.y = PATH.top
    this.step = 2
    this.startTick(this.bob)
  }

  private bob(): void {
    const node = this.component!
    node.y += this.step
    if (node.y > PATH.bottom) this.step = -1.5
    else if (node.y < PATH.top) this.step = 1.5
  }
}
