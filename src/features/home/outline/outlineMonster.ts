import { platform } from '#core/platform'
import type { Node2D } from '#engine'
import { managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'

const SCALE = { widest: 1.4, narrowest: 0.6 }
const WALK_SPEED = 18
const SPIN = -25

const flyStep = () => Math.max(13, Math.floor(platform.random() * 18))

/** The monster of the offline report. Each call of a `play` method is one frame; its parent owns its image. */
export class OutlineMonster {
  private readonly image = managerHub.tCreator.createImage()
  private originX = 0
  private originY = 0
  /** 1 while the monster grows wider, -1 while it gets narrower. */
  private squashing = 1
  /** Speed in pixels a frame; x is 0 while the monster is not flying. */
  private flyX = 0
  private flyY = 0
  /** Whether the monster has returned after its last flight. */
  private isReset = false
  private moveSpeed = 0

  setParent(parent: TUINode): void {
    this.image.setName('monster')
    this.image.loadOutPic('resources/ui/outPic/outlineMon.png')
    this.image.setSize(74, 62)
    this.image.setAnchor(0.5, 0.5, false)
    parent.addNode(this.image)
  }

  private get node(): Node2D {
    return this.image.component!
  }

  get posX(): number {
    return this.node.x
  }

  setOrignPosition(x: number, y: number): void {
    this.originX = x
    this.originY = y
    this.node.setPosition(x, y)
  }

  playWalk(): void {
    this.hop(0.05, 0.04, WALK_SPEED)
  }

  playFly(): void {
    const { node } = this
    node.rotation += SPIN
    if (this.flyX === 0) {
      this.flyX = flyStep()
      this.flyY = (platform.random() > 0.5 ? -1 : 1) * flyStep()
      node.setScale(1, 1)
    }
    node.setPosition(node.x + this.flyX, node.y + this.flyY)
    this.isReset = false
  }

  playMove(): void {
    if (this.isReset) {
      this.hop(0.1, 0.12, this.moveSpeed)
      return
    }
    this.isReset = true
    this.node.setPosition(this.originX + Math.floor(Math.max(100, platform.random() * 400)), this.originY)
    this.node.rotation = this.flyX = this.flyY = 0
    this.squashing = 1
    this.moveSpeed = Math.floor(Math.max(platform.random() * 35, 30))
  }

  private hop(widthStep: number, heightStep: number, speed: number): void {
    const { node, squashing } = this
    node.setScale(node.scaleX + squashing * widthStep, node.scaleY - squashing * heightStep)
    if (node.scaleX >= SCALE.widest) this.squashing = -1
    else if (node.scaleX <= SCALE.narrowest) this.squashing = 1
    node.setPosition(node.x - speed, this.originY)
  }
}
