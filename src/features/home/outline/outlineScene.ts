import { SceneConst } from '#config/battle/sceneConst.table'
import { platform } from '#core/platform'
import { Node2D } from '#engine'
import { managerHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { TUINode } from '#ui/kit/tuiNode'
import { OutlineMonster } from './outlineMonster'

/** The y is chosen so that the road is below the runner's feet. */
const LAND = { width: 819, height: 397, y: -100, slow: 6, fast: 15 }
const RUNNER = { figure: 1001, scale: 0.3, startX: -100, y: 90, step: 5, fastAnimation: 1.8 }
/** The runner's x at which the monster starts to move, the hit is shown, and the runner stops. */
const MARKS = { monster: 200, hit: 290, arrived: 300 }
const HIT = [500014, 270, 210, 1.8] as const
/** Milliseconds after a hit at which the monster flies and returns, and the x at which it is hit again. */
const KNOCK = { flies: 700, returns: 1000, x: 360 }

/** A hero runs in and then hits one monster after the other. Its place owns all nodes, which move frame by frame. */
export class OutlineScene {
  private readonly lands: Node2D[]
  private readonly runner = new FigureSlot({ scale: RUNNER.scale, offset: [RUNNER.startX, RUNNER.y] })
  private readonly monster = new OutlineMonster()
  private runnerX = RUNNER.startX
  /** Null until the runner has arrived. */
  private knockTime: number | null = null

  constructor(private readonly place: TUINode) {
    const node = place.component!
    const mask = node.addChild(new Node2D())
    mask.drawRect(0, 0, node.width, node.height, '#ff0000')
    node.mask = mask
    this.lands = [0, LAND.width].map(x => {
      const land = managerHub.tCreator.createImage()
      land.loadOutPic('resources/ui/outPic/outlineScene.jpg')
      land.setSize(LAND.width, LAND.height)
      land.setPosition(x, LAND.y)
      place.addNode(land)
      return land.component!
    })
    this.runner.show(place, RUNNER.figure, { onLoaded: model => model.playActionByTrigger(SceneConst.ACTION_RUN) })
    this.monster.setParent(place)
    this.monster.setOrignPosition(720, 185)
  }

  step(): void {
    if (this.knockTime === null) this.runIn()
    else this.knockAway(platform.frame.now - this.knockTime)
    const step = this.knockTime === null ? LAND.slow : LAND.fast
    const [first, second] = this.lands
    first.x -= step
    second.x -= step
    if (first.x < step - LAND.width) first.x = second.x + LAND.width
    if (second.x < step - LAND.width) second.x = first.x + LAND.width
  }

  private runIn(): void {
    this.runnerX += RUNNER.step
    this.runner.model?.setOffset(this.runnerX, RUNNER.y)
    if (this.runnerX >= MARKS.monster) this.monster.playWalk()
    if (this.runnerX === MARKS.hit) this.place.spawnEffect(...HIT)
    if (this.runnerX < MARKS.arrived) return
    this.runner.model?.setBattleSpeed(RUNNER.fastAnimation)
    this.knockTime = platform.frame.now
  }

  private knockAway(elapsed: number): void {
    if (elapsed < KNOCK.flies) this.monster.playFly()
    else if (elapsed > KNOCK.returns) {
      this.monster.playMove()
      if (this.monster.posX <= KNOCK.x) this.knockTime = platform.frame.now
    }
  }
}
