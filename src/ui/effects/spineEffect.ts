import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { Node2D, PlayState, type Prefab } from '#engine'
import type { Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'
import type { Callback } from '../kit/nodeTouch'

const PRIORITY = 1

/** A figure with named motions: plays one of them, once or again and again, and tells of its end. */
export class SpineEffect extends Node2D {
  private battleType = 0
  private figureId = 0
  private figure: FigureTemplateInfo | null = null
  private skeleton: Node2D | null = null
  private animName: string | null = null
  private loop = true
  private onEnd: Callback | null = null
  private endTarget: object | undefined
  private endsWithAnim = false
  private elapsed = 0
  private onResource: Callback | null = null
  private resourceTarget: object | undefined

  setResId(figureId: number): void {
    if (figureId === this.figureId) return
    const figure = configHub.figureTemplateList.getInfo(figureId)
    if (!figure) {
      managerHub.log('！！！！模板没有此龙骨数据！！！！  ', figureId)
      return
    }
    this.release()
    this.figureId = figureId
    this.figure = figure
    managerHub.loaderManager.loadHierarchy(figure.path, this.loaded, this, PRIORITY)
  }

  /** Sets the battle whose speed the figure follows: 1 the gate scene, 2 replays. */
  setBattleType(battleType: number): void {
    this.battleType = battleType
  }

  setResCompleteCallBack(callback: Callback | null, target?: object): void {
    this.onResource = callback
    this.resourceTarget = target
  }

  /** Plays a motion; without a name, the one with which the file starts. */
  play(
    animName: string | null,
    loop = true,
    callback: Callback | null = null,
    target?: object,
    /** Disposes itself at the end. */
    endsWithAnim = false,
  ): void {
    this.animName = animName
    this.loop = loop
    this.onEnd = callback
    this.endTarget = target
    this.endsWithAnim = endsWithAnim
    this.updateState()
  }

  getAnimName(): string | null {
    return this.skeleton?.animator?.name ?? null
  }

  private loaded(file: Resource | null): void {
    if (!file) return
    this.skeleton?.destroy()
    this.skeleton = this.addChild((file.data as Prefab).create())
    this.updateState()
    this.onResource?.call(this.resourceTarget)
  }

  private updateState(): void {
    const animator = this.skeleton?.animator
    if (!animator) return
    if (this.animName) animator.play(this.animName, this.loop)
    // A battle may stand still or run at another speed.
    animator.ownClock = this.battleType === 0
    this.elapsed = 0
    if (this.figure!.playTime > 0 || !animator.ownClock) managerHub.tickManager.addTick(this.tick, this, this.battleType)
  }

  private tick(elapsed: number): void {
    const animator = this.skeleton!.animator!
    if (!animator.ownClock) animator.advance(elapsed)
    const { playTime } = this.figure!
    this.elapsed += elapsed
    if (playTime <= 0 || this.elapsed < playTime || animator.state !== PlayState.stopped) return
    managerHub.tickManager.removeTick(this.tick, this)
    const ends = this.endsWithAnim
    this.onEnd?.call(this.endTarget)
    if (ends) this.dispose()
  }

  private release(): void {
    if (this.figure) managerHub.loaderManager.removeLoader(this.figure.path, this.loaded, this)
  }

  dispose(): void {
    this.destroy()
  }

  /** Also called when a parent node is destroyed. */
  protected override disposed(): void {
    this.release()
    managerHub.tickManager.removeTick(this.tick, this)
    this.skeleton = this.figure = this.animName = this.onEnd = this.onResource = null
    this.figureId = 0
  }
}
