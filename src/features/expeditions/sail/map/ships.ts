/*
 * Moves the ships on the sea map: the player's ship sails a route point by point, and a pirate's
 * ship shifts between the three places of its row. Both turn table coordinates into node positions
 * and advance through one shared step function, whose false result tells them that the target is
 * reached. The player's ship reports its steps and its arrival through callbacks handed over with
 * the route, while a pirate's ship derives its place from whether it is beaten or fighting.
 */
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { Node2D, type Point } from '#engine'
import { managerHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { SpineEffect } from '#ui/effects/spineEffect'
import { rowsIn } from '#ui/kit/listRow'
import { TUINode } from '#ui/kit/tuiNode'
import type { SailPirateTemplateInfo } from '../sailPirateTemplateList'
import { isBeaten, metAgainst } from '../sailProgress'
import { lightStars, THREE } from '../sailWidgets'

type View = typeof import('./sailCopyMainPanel.view').default

/** Speed in pixels a frame. */
const STEP = 15
const FIGURE_SCALE = 1.25
/**
 * The values are indices into `pos_list`, so they must match the order of the points there.
 */
const Place = { waiting: 0, engaged: 1, beaten: 2 } as const
const SWING = { perFrame: 5, most: 30 }

/**
 * Shifts a table point to a node position: 130,400 becomes 100,250.
 */
const ownPoint = ([x, y]: readonly number[]): Point => ({ x: x - 30, y: y - 150 })
const piratePoint = ([x, y]: readonly number[]): Point => ({ x: x - 40, y: y - 200 })
/** Angle in degrees; 90 when the target lies straight above. */
const direction = (from: Point, to: Point) => (Math.atan2(from.y - to.y, from.x - to.x) * 180) / Math.PI

/** Moves the node by one step; returns false if it is already there. */
function stepTowards(node: Node2D, target: Point): boolean {
  const distance = Math.hypot(target.x - node.x, target.y - node.y)
  // From any distance between half a step and a full one, the next step overshoots to less than
  // half a step: 10 pixels become 5, and the following call returns false. A smaller limit could
  // make the node jump back and forth for ever. The node may thus rest up to 7.5 pixels off the
  // target.
  if (distance <= STEP / 2) return false
  node.setPosition(node.x + ((target.x - node.x) * STEP) / distance, node.y + ((target.y - node.y) * STEP) / distance)
  return true
}

function createFigure(parent: TUINode, figureId: number): SpineEffect {
  const figure = parent.component!.addChild(parent.own(new SpineEffect()), 0)
  figure.scale = FIGURE_SCALE
  figure.setResId(figureId)
  figure.play('idle')
  return figure
}

/** The player's ship. Its node has no size, so it turns around its own position. */
export class OwnShip extends TUINode {
  private readonly figure: SpineEffect
  private foam: EffectObj2D | null = null
  /**
   * Points still ahead; the first is the one being approached.
   */
  private way: Point[] = []
  private onStep: () => void = () => {}
  private onArrival: () => void = () => {}

  constructor() {
    super()
    this.setPrefab(new Node2D())
    this.setName('ownShip')
    this.figure = createFigure(this, 6039)
    this.setSelfStop()
  }

  /** Puts the ship at the end of a section of the route. */
  putAt(leg: readonly (readonly number[])[]): void {
    const { x, y } = ownPoint(leg.at(-1)!)
    this.setSelfStop()
    this.component!.setPosition(x, y)
  }

  /**
   * Starts from wherever the ship lies now, so `leg` need not begin there, but it must hold at
   * least one point.
   */
  sail(leg: readonly (readonly number[])[], onStep: () => void, onArrival: () => void): void {
    this.way = leg.map(ownPoint)
    this.onStep = onStep
    this.onArrival = onArrival
    this.setSelfMove()
    this.turn()
    this.startTick(this.move)
  }

  private move(): void {
    if (stepTowards(this.component!, this.way[0])) this.onStep()
    else if (this.way.length > 1) {
      // Reaching a point costs one frame without movement, in which the ship turns to the next
      // point.
      this.way.shift()
      this.turn()
    } else {
      // Stopping comes first; otherwise a voyage started by the callback would be stopped at once.
      this.setSelfStop()
      this.onArrival()
    }
  }

  private turn(): void {
    // A target straight above gives 90 - 90 = 0, one to the right 180 - 90 = 90.
    this.setRotation(direction(this.component!, this.way[0]) - 90)
  }

  private setSelfMove(): void {
    this.setLook('run', 500056)
  }

  private setSelfStop(): void {
    this.stopTick(this.move)
    this.setLook('idle', 500057)
  }

  private setLook(motion: string, wakeId: number): void {
    this.figure.play(motion)
    this.foam?.dispose()
    this.foam = this.spawnEffect(wakeId, 0, 40, FIGURE_SCALE)
    this.component!.addChild(this.figure)
  }
}

/** A pirate's ship with its stars. It waits, comes out to fight, and stays where it was beaten. */
export class SailCopyShipLayer extends rowsIn<View>('sailCopyMainPanel').shipLayer<SailPirateTemplateInfo> {
  copyId = 0
  private figure: SpineEffect | null = null
  private isFighting = false
  private swingFrame = 0
  private meetingPoint: Point = { x: 0, y: 0 }

  override initUI(): void {
    const { ui } = this
    this.figure = createFigure(this, 6040)
    this.figure.setPosition(50, 210)
    ui.gateLabel.setStringById(SharedText.gate, this.data.pirate_index)
    ui['fightIcon/zhandou0001'].setAnchor(0, 1)
    ui['fightIcon/zhandou0002'].setAnchor(1, 1)
    ui.touchArea.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.sailCopyFightInfoPanel, [this.copyId, this.data]))
  }

  override resetView(): void {
    this.setIsFighting(this.isFighting)
  }

  getStar(): number {
    return metAgainst(this.data.pirate_index).length
  }

  private pointOf(place: number): Point {
    return piratePoint(this.data.pos_list[place])
  }

  updatePos(): void {
    // Being beaten outweighs fighting, so a beaten pirate keeps his last place even while the
    // fight icon shows.
    const place = isBeaten(this.data.pirate_index) ? Place.beaten : this.isFighting ? Place.engaged : Place.waiting
    const { x, y } = this.pointOf(place)
    this.setPosition(x, y)
    if (this.component)
      lightStars(
        THREE.map(i => this.ui[`icon${i}`]),
        this.getStar(),
      )
  }

  setIsFighting(flag: boolean): void {
    this.isFighting = flag
    // Ends the approach before the ship is placed, as a further step would move it away again.
    // `updatePos` then also removes the small offset that `stepTowards` leaves.
    this.stopTick(this.sailIn)
    this.updatePos()
    if (!this.component) return
    this.figure?.play('idle')
    this.ui.fightIcon.setVisible(flag)
    this.swingFrame = 0
    this.turnSwords(0)
    if (flag) this.startTick(this.swing)
    else this.stopTick(this.swing)
  }

  /** Called when the player's ship has arrived. */
  showInsideing(): void {
    const { figure, component } = this
    // The approach is played just for a pirate without stars who is not fighting yet; otherwise
    // the ship goes straight to its place.
    if (this.isFighting || this.getStar() > 0 || !figure || !component) {
      this.setIsFighting(true)
      return
    }
    this.meetingPoint = this.pointOf(Place.engaged)
    // Here rotation 0 belongs to a target straight below: -90 + 90.
    figure.rotation = direction(component, this.meetingPoint) + 90
    figure.play('run')
    this.startTick(this.sailIn)
  }

  private sailIn(): void {
    if (!stepTowards(this.component!, this.meetingPoint)) this.setIsFighting(true)
  }

  private swing(): void {
    const half = SWING.most / SWING.perFrame
    // With 30 / 5 = 6 as half, the frame runs from 0 to 11: frame 1 gives -5 degrees, frame 6
    // gives -30, frame 11 is back at -5, and frame 0 closes the loop without a jump.
    this.swingFrame = (this.swingFrame + 1) % (2 * half)
    this.turnSwords((Math.abs(this.swingFrame - half) - half) * SWING.perFrame)
  }

  private turnSwords(degrees: number): void {
    this.ui['fightIcon/zhandou0001'].setRotation(degrees)
    this.ui['fightIcon/zhandou0002'].setRotation(-degrees)
  }
}
