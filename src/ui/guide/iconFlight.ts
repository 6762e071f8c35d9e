import { GuideLink, isMenuTab } from '#config/guide/guideLink.table'
import type { Point } from '#engine'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '../kit/tuiNode'

const FLIGHT_FRAMES = 30
const ARRIVAL_DISTANCE = 12
const FRAMES_AFTER_ARRIVAL = 15
/** Offset from the target, which is the middle of the node that the icon flies to. */
const ARRIVAL_EFFECT = { id: 500027, x: 120, y: 140 }

/** `x` and `y` are the corner of the link's node on `layer3`. */
function targetOf(linkId: number, { x, y }: Point): Point {
  const bottom = managerHub.uiManager.getStageHeight() - dataHub.liuhaiDiHeigh - dataHub.liuhaiHeigh
  if (isMenuTab(linkId)) return { x: x - 50, y: bottom - 200 }
  if (linkId === GuideLink.foodBubble) return { x: x - 70, y: y - 110 }
  if (linkId === GuideLink.copper) return { x: x + 10, y: y - 120 }
  if (linkId === GuideLink.idleCat) return { x: x - 60, y: y - 80 }
  return { x: x - 80, y: y - 100 }
}

/** The icon of a new function on its way to its place on the main screens, counted in frames. */
export class IconFlight {
  private route: { node: TUINode; end: Point; step: Point } | null = null
  private framesAfterArrival = 0

  constructor(
    private icon: TUINode | null,
    private readonly linkId: number,
    private readonly onArrival: () => void,
  ) {}

  /**
   * Moves the icon by one frame. The flight begins once the panel shows that holds its goal. Returns true when the flight is
   * over, or when there is no node to fly to.
   */
  advance(movePanel: TUINode | null): boolean {
    if (!this.route) return movePanel !== null && !this.plan(movePanel.getMoveNode())
    const icon = this.icon?.component
    if (!icon) return ++this.framesAfterArrival > FRAMES_AFTER_ARRIVAL
    const { node, end, step } = this.route
    icon.setPosition(icon.x + step.x, icon.y + step.y)
    icon.scale -= icon.scale / FLIGHT_FRAMES
    if (Math.hypot(end.x - icon.x, end.y - icon.y) >= ARRIVAL_DISTANCE) return false
    burstAt(end)
    this.dispose()
    this.onArrival()
    node.show()
    return false
  }

  private plan(node: TUINode | null): boolean {
    const parent = node?.component?.parent
    const icon = this.icon?.component
    if (!node || !parent || !icon) return false
    const place = node.getRealPos()
    const onStage = parent.toStage(place.x, place.y)
    const target = targetOf(this.linkId, managerHub.uiManager.layer3.fromStage(onStage.x, onStage.y))
    const end = { x: target.x + ARRIVAL_EFFECT.x, y: target.y + ARRIVAL_EFFECT.y }
    this.route = { node, end, step: { x: (end.x - icon.x) / FLIGHT_FRAMES, y: (end.y - icon.y) / FLIGHT_FRAMES } }
    return true
  }

  dispose(): void {
    this.icon?.dispose()
    this.icon = null
  }
}

function burstAt({ x, y }: Point): void {
  // With effects switched off the effect would never play, and so never end.
  const effect = dataHub.pinbitexiao ? null : managerHub.effectManager.createUIEffect(ARRIVAL_EFFECT.id)
  if (!effect) return
  effect.setParent(managerHub.uiManager.layer3)
  effect.setPosition(x, y)
  effect.play()
}
