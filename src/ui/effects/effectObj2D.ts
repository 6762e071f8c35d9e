import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { Node2D, type Prefab } from '#engine'
import type { Resource } from '#engine/services'
import { dataHub, managerHub } from '#hubs'
import type { Callback } from '../kit/nodeTouch'

const PRIORITY = 1

/** An effect of the screens: plays for its figure's time and ends by itself, or stays until its owner takes it away. */
export class EffectObj2D extends Node2D {
  override name = 'effectObj2D'
  private figure: FigureTemplateInfo | null = null
  private path = ''
  private isPlaying = false
  /** Milliseconds; 0 = until disposed. */
  private lifeTime = 0
  private elapsed = 0
  private onResource: Callback | null = null
  private resourceTarget: object | undefined
  private onEnd: Callback | null = null
  private endTarget: object | undefined

  constructor() {
    super()
    this.setAnchor(0.5, 0.5)
  }

  setInfo(figure: FigureTemplateInfo): void {
    this.figure = figure
    this.path = figure.path
  }

  /** Uses a prefab that has no row in the table of figures. */
  setResId(_resId: number, path: string): void {
    this.path = path
  }

  play(lifeTime = 0): void {
    if (this.isPlaying) return
    this.lifeTime = lifeTime > 0 ? lifeTime : (this.figure?.playTime ?? 0)
    if (dataHub.pinbitexiao) return
    managerHub.loaderManager.loadHierarchy(this.path, this.loaded, this, PRIORITY)
  }

  private loaded(file: Resource | null): void {
    if (!file) return
    const animated = this.addChild((file.data as Prefab).create())
    this.onResource?.call(this.resourceTarget)
    if (this.destroyed) return
    this.isPlaying = true
    animated.animator?.play()
    if (this.lifeTime <= 0) return
    this.elapsed = 0
    managerHub.tickManager.addTick(this.tick, this)
  }

  private tick(elapsed: number): void {
    this.elapsed += elapsed
    if (this.elapsed < this.lifeTime) return
    this.onEnd?.call(this.endTarget, this)
    this.dispose()
  }

  /** Called when the effect is in its place and starts. */
  setResCompleteCallBack(callback: Callback | null, target?: object): void {
    this.onResource = callback
    this.resourceTarget = target
  }

  /** The callback gets the effect, just before that disposes itself. */
  setCompleteCallBack(callback: Callback | null, target?: object): void {
    this.onEnd = callback
    this.endTarget = target
  }

  setParent(parent: Node2D, index?: number): void {
    parent.addChild(this, index)
  }

  show(): void {
    this.visible = true
  }

  hide(): void {
    this.visible = false
  }

  setVisible(flag: boolean): void {
    this.visible = flag
  }

  dispose(): void {
    this.destroy()
  }

  /** Also called when a parent node is destroyed. */
  protected override disposed(): void {
    managerHub.loaderManager.removeLoader(this.path, this.loaded, this)
    managerHub.tickManager.removeTick(this.tick, this)
    this.isPlaying = false
    this.onResource = this.onEnd = null
  }
}
