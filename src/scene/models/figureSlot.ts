import { SceneConst } from '#config/battle/sceneConst.table'
import { Node2D } from '#engine'
import { configHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { UIModel } from './uiModel'

/** Characters have this bone, which turns them to the right; things and wings do not. */
const STANCE_BONE = 'turn'
/** Degrees. */
const TOWARDS_VIEWER = -18

export interface FigurePose {
  /** Where the centre of the picture lies in the container; the feet stand 179 px below it. */
  offset?: readonly [x: number, y: number]
  /** At 1 a hero is some 510 px high. */
  scale?: number
  /** Multiplies the scale by that of the figure's row. */
  rowScale?: boolean
  /** Degrees. Without it a character is turned a little from its battle stance towards the viewer. */
  rotation?: readonly [x: number, y: number, z: number]
  /** Size of the picture, where it is not that of the design screen. */
  texture?: readonly [width: number, height: number]
  /** Figure id of a wing. */
  wing?: number
  /** Below 1 where figures stand close together. */
  wingScale?: number
  /** Plays "show" once loaded. */
  greet?: boolean
  /** May be called before `show` returns. */
  onLoaded?: (model: UIModel) => void
}

/**
 * The place of one figure in a screen: showing another disposes the one before, and the last ends with the container
 * (a `TUINode` owns it, so it also ends when that goes back to its pool).
 *
 *     private readonly figure = new FigureSlot({ scale: 0.8, offset: [200, 230], greet: true })
 *     this.figure.show(this.ui.rolePos, hero.getFigureId())
 */
export class FigureSlot {
  private current: UIModel | null = null

  constructor(private readonly pose: FigurePose = {}) {}

  get model(): UIModel | null {
    return this.current?.destroyed === false ? this.current : null
  }

  /** 0 while the slot is empty. */
  get figureId(): number {
    return this.model?.getResId() ?? 0
  }

  /** Always makes a new model; `changes` replace parts of the slot's pose. A figure without a row empties the slot. */
  show(container: TUINode | Node2D, figureId: number, changes?: FigurePose): UIModel | null {
    const replaces = this.model?.isInSight
    this.dispose()
    const figure = configHub.figureTemplateList.getInfo(figureId)
    const node = container instanceof Node2D ? container : container.component
    if (!figure || !node) return null
    // Keeps the last frame, since the place would be empty until the next figure has come.
    if (replaces) managerHub.uiManager.lastFrame.turnPage()
    const {
      offset,
      scale = 1,
      rowScale,
      rotation,
      texture,
      wing = 0,
      wingScale = 1,
      greet,
      onLoaded,
    } = { ...this.pose, ...changes }
    const model = new UIModel()
    this.current = model
    if (!(container instanceof Node2D)) container.own(model)
    model.setWingId(wing)
    model.wingScale = wingScale
    model.setResInfo(figure)
    model.setContainer(node)
    if (rowScale) model.setScale(scale * figure.scale.x, scale * figure.scale.y, scale * figure.scale.z)
    else model.setScale(scale, scale, scale)
    if (rotation) model.setRotation(...rotation)
    if (texture) model.setTextureSize(...texture)
    if (offset) model.setOffset(...offset)
    model.setResCompleteCallBack(() => {
      if (!rotation && model.getBone(STANCE_BONE)) model.setRotation(0, TOWARDS_VIEWER, 0)
      if (greet) model.playActionByTrigger2(SceneConst.ACTION_SHOW)
      onLoaded?.(model)
    })
    model.startLoad()
    return model
  }

  /** Empties the slot; it can be used again. */
  dispose(): void {
    this.current?.dispose()
    this.current = null
  }
}
