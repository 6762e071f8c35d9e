import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { SceneConst } from '#config/battle/sceneConst.table'
import type { Cached } from '#core/poolManager'
import { type Animator, type FigureLook, type Hierarchy, Node3D, type Point3 } from '#engine/3d/index'
import type { Resource } from '#engine/services'
import { configHub, dataHub, managerHub } from '#hubs'
import { assign, type Callback, NO_CALLBACK, point } from '../values'

const PRIORITY = 2
const MESHES = ['body', 'weapon', 'ride']
const WING_BONE = 'CB_GD'
/** Seconds. */
const FADE = 0.15
/** Above this speed actions change without a fade. */
const FAST = 1.2
/** A test switch `pinbiObjId` above this hides every model. */
const HIDE_ALL_ABOVE = 5

/**
 * A figure of the figure table. This node carries the position; the loaded instance below it carries rotation and scale.
 * Fighters take their models from the pool manager (`getObjClass(TlModel.KEY, TlModel, figure, sceneType)`).
 */
export class TlModel extends Node3D implements Cached<FigureTemplateInfo> {
  static readonly KEY = 'TlModel'

  useCache?: boolean
  isInPool?: boolean
  isFromCache?: boolean
  inPoolTime?: number

  private figure: FigureTemplateInfo | null = null
  /** The file that was asked for. */
  private path = ''
  private battleType = 0
  private instance: Node3D | null = null
  private figureAnimator: Animator | null = null
  private looks: FigureLook[] = []
  private bones: Map<string, Node3D> | null = null
  private bodyLight = 0
  private bodyRim = 1
  private lightFactor = 1
  private alpha = 1
  private readonly wantedRotation = point(0)
  private readonly wantedScale = point(1)
  private speed: number | null = null
  private lastSpeed: number | null = null
  private lastAction: string | null = null
  private wingId = 0
  private wingPath = ''
  protected wing: Node3D | null = null
  private onReady: Callback = NO_CALLBACK

  // ---- loading

  setResInfo(figure: FigureTemplateInfo, battleType = 0): void {
    this.releaseFigure()
    this.figure = figure
    this.battleType = battleType
  }

  /** The file that shows a figure, its wings too. */
  protected pathOf(figure: FigureTemplateInfo): string {
    return figure.path
  }

  getResId(): number {
    return this.figure?.id ?? 0
  }

  setResCompleteCallBack(callback: Callback | null, target?: object): void {
    this.onReady = callback?.bind(target) ?? NO_CALLBACK
  }

  /** The completion callback may be called before this returns. */
  startLoad(): void {
    if (dataHub.pinbiObjId > HIDE_ALL_ABOVE || !this.figure || this.destroyed) return
    if (this.useCache && this.hasInstance) this.onReady()
    else {
      this.path ||= this.pathOf(this.figure)
      managerHub.loaderManager.loadHierarchy(this.path, this.loadCompleteHandler, this, PRIORITY)
    }
    this.updateWing()
  }

  protected loadCompleteHandler(file: Resource | null): void {
    if (!file) return
    this.destroyInstance()
    const instance = this.addChild((file.data as Hierarchy).create())
    this.instance = instance
    this.figureAnimator = instance.animator
    this.looks = MESHES.flatMap(name => instance.childByName(name)?.look ?? [])
    const body = instance.childByName('body')?.look
    this.bodyLight = body?.u_LightX ?? 0
    this.bodyRim = body?.u_RimDirX ?? 1
    this.updateWing()
    this.updateTransform()
    this.updateLightX()
    if (this.figureAnimator) this.figureAnimator.speed = this.speed ?? 1
    this.onReady()
  }

  /** Whether the figure or its wing is still to come. */
  protected get isLoading(): boolean {
    return (this.path !== '' && !this.hasInstance) || (this.wingPath !== '' && !this.wing)
  }

  /** Whether the figure has come. */
  get hasInstance(): boolean {
    return this.instance?.destroyed === false
  }

  // ---- animation

  /** Without a name the last action is forgotten, so that "run" starts again. */
  playActionByTrigger(name?: string | null): void {
    if (!name) {
      this.lastAction = null
      return
    }
    if (!this.figureAnimator) return
    if (name === SceneConst.ACTION_DIE) {
      managerHub.tickManager.addTick(this.nextActionTick, this)
      return
    }
    if (name === SceneConst.ACTION_RUN && name === this.lastAction) return
    this.playeAction(name, Math.max(this.lastSpeed ?? 0, this.speed ?? 0) > FAST ? 0 : FADE)
    this.lastAction = name
    this.lastSpeed = this.speed
  }

  /** For screens: plays the state without any memory of what played before. */
  playActionByTrigger2(name: string): void {
    this.figureAnimator?.trigger(name)
  }

  /** `fade` in seconds. A state that the figure lacks is ignored. */
  playeAction(state: string, fade: number): void {
    this.figureAnimator?.play(state, fade)
  }

  /** A death begins a frame late: whatever else the dying frame asks for cannot replace it. */
  private nextActionTick(): void {
    this.playeAction(SceneConst.ACTION_DIE, FADE)
    managerHub.tickManager.removeTick(this.nextActionTick, this)
  }

  /** 0 freezes the animation. */
  setBattleSpeed(speed: number): void {
    if (speed === this.speed) return
    this.speed = speed
    if (this.figureAnimator) this.figureAnimator.speed = speed
  }

  // ---- transform and look

  override setRotation(x: number, y: number, z: number): void {
    if (assign(this.wantedRotation, x, y, z)) this.instance?.setRotation(x, y, z)
  }

  override setScale(x: number, y: number, z: number): void {
    if (assign(this.wantedScale, x, y, z)) this.instance?.setScale(x, y, z)
  }

  getRotation(): Readonly<Point3> {
    return this.wantedRotation
  }

  getScale(): Readonly<Point3> {
    return this.wantedScale
  }

  private updateTransform(): void {
    const { wantedScale: scale, wantedRotation: rotation } = this
    this.instance?.setScale(scale.x, scale.y, scale.z)
    this.instance?.setRotation(rotation.x, rotation.y, rotation.z)
  }

  /** -1 for a mirrored figure. */
  setLightX(factor: number): void {
    this.lightFactor = factor
    this.updateLightX()
  }

  private updateLightX(): void {
    for (const look of this.looks) {
      look.u_LightX = this.lightFactor * this.bodyLight
      look.u_RimDirX = this.lightFactor * this.bodyRim
    }
  }

  /** Reaches only a figure that is loaded. */
  setAlpha(alpha: number): void {
    if (alpha === this.alpha) return
    this.alpha = alpha
    this.updateAlpha()
  }

  private updateAlpha(): void {
    for (const look of this.looks) look.u_Alpha = this.alpha
  }

  /** Extra light on the whole figure, 0 to 1: the flash of a hit. */
  setFlash(share: number): void {
    for (const look of this.looks) look.flash = share
  }

  setVisible(visible: boolean): void {
    this.active = visible
  }

  setChildToLayer(node: Node3D, layer: number): void {
    node.setLayer(layer)
  }

  // ---- wing

  /** Takes effect with the next `startLoad` or `updateWing`; 0 is no wing. */
  setWingId(figureId: number): void {
    if (figureId !== this.wingId) this.disposeWing()
    this.wingId = figureId
  }

  updateWing(): void {
    if (this.wingId <= 0 || this.wing) return
    const figure = configHub.figureTemplateList.getInfo(this.wingId)
    if (!figure) return
    this.wingPath ||= this.pathOf(figure)
    managerHub.loaderManager.loadHierarchy(this.wingPath, this.loadWinCompleteHandler, this, PRIORITY)
  }

  /** A figure that comes after its wing asks for it again. */
  protected loadWinCompleteHandler(file: Resource | null): void {
    if (!file || !this.instance) return
    const bone = this.getBone(WING_BONE)
    if (!bone) console.log('#### 当前角色模型没有翅膀挂点 #####')
    this.wing = (bone ?? this.instance).addChild((file.data as Hierarchy).create())
  }

  private disposeWing(): void {
    this.releaseWing()
    this.wingId = 0
  }

  private releaseWing(): void {
    if (this.wingPath !== '') managerHub.loaderManager.removeLoader(this.wingPath, this.loadWinCompleteHandler, this)
    this.wingPath = ''
    this.wing?.destroy()
    this.wing = null
  }

  // ---- bones and children

  /** The bone of that name. Of several, the last one, depth first. */
  getBone(name: string): Node3D | null {
    if (!this.hasInstance) return null
    this.bones ??= new Map(this.instance!.descendants().map(node => [node.name, node]))
    return this.bones.get(name) ?? null
  }

  getModel(): Node3D | null {
    return this.instance
  }

  /** The node follows the figure's rotation and scale; one added with `addChild` follows only its position. */
  addChildToModel(node: Node3D): void {
    this.instance?.addChild(node)
  }

  getChildByPath(path: string): Node3D | null {
    let node: Node3D | null = this
    for (const name of path.split('/')) {
      node = node.childByName(name)
      if (node) continue
      console.log('no such child:', name)
      return null
    }
    return node
  }

  // ---- release

  /** Returns the model to the cache of its scene; a model of battle type 0 is destroyed. */
  dispose(): void {
    managerHub.poolManager.recoverObj(TlModel.KEY, this, this.getResId(), this.battleType)
  }

  /** The instance and a loaded wing stay for the next user. */
  poolReset(): void {
    this.doClear()
    this.setAlpha(1)
    this.setFlash(0)
    this.setScale(1, 1, 1)
    this.setPosition(0, 0, 0)
    this.setRotation(0, 0, 0)
    this.setLightX(1)
    this.setBattleSpeed(1)
    // A fighter that died must not come back lying on the ground.
    this.playeAction(SceneConst.ACTION_STAND, 0)
    this.speed = this.lastSpeed = this.lastAction = null
    this.active = true
    this.detach()
  }

  poolDispose(): void {
    this.destroy()
  }

  /** Also called when a parent node is destroyed. */
  protected override disposed(): void {
    this.useCache = this.isInPool = this.isFromCache = false
    this.disposeWing()
    this.doClear()
    this.releaseFigure()
  }

  private doClear(): void {
    if (!this.wing) this.releaseWing()
    managerHub.tickManager.removeTick(this.nextActionTick, this)
    this.onReady = NO_CALLBACK
  }

  private releaseFigure(): void {
    if (this.path !== '') managerHub.loaderManager.removeLoader(this.path, this.loadCompleteHandler, this)
    this.path = ''
    this.destroyInstance()
  }

  private destroyInstance(): void {
    this.releaseWing()
    this.instance?.destroy()
    this.instance = this.figureAnimator = this.bones = this.lastAction = null
    this.looks = []
  }
}
