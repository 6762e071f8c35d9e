import { configHub, managerHub } from '#hubs'
import type { SceneContext } from '../sceneContext'
import { type Callback, NO_CALLBACK } from '../values'
import { BulletEffect } from './bulletEffect'

/** Milliseconds for an effect that would play until it is disposed. */
const ENDLESS_EFFECT_LIFE = 100

/** Plays each effect of some heroes once, one a frame, so that they wait in the cache when the fight begins. */
export class PreLoadController {
  private queue: number[] | null = null
  private needed = 0
  private completed = 0
  private onComplete: Callback = NO_CALLBACK

  constructor(private readonly scene: Pick<SceneContext, 'type' | 'sceneRoot'>) {}

  setCompleteCallBack(callback: Callback, target?: object): void {
    this.onComplete = callback.bind(target)
  }

  /** Only the first call does anything. */
  addToFirstPreLoadListByHeroIds(heroIds: readonly number[]): void {
    if (this.queue) return
    this.queue = [...new Set(heroIds.flatMap(id => configHub.roleTemplateList.getInfo(id)?.usedEffectList ?? []))]
    this.needed = this.queue.length
    if (this.needed === 0) this.onComplete()
    else managerHub.tickManager.addTick(this.loadTick, this)
  }

  private loadTick(): void {
    const queue = this.queue!
    const figureId = queue.shift()!
    if (queue.length === 0) managerHub.tickManager.removeTick(this.loadTick, this)
    this.loadOne(figureId)
  }

  private loadOne(figureId: number): void {
    const figure = configHub.figureTemplateList.getInfo(figureId)
    const effect = figure && managerHub.effectManager.create(figureId, this.scene.type)
    if (!effect) {
      this.completeCallBack()
      return
    }
    const isBullet = effect instanceof BulletEffect
    if (isBullet) effect.initTarget({ x: 0, y: 0, z: 0 }, { x: 10, y: 0, z: 0 })
    effect.setCompleteCallBack(this.completeCallBack, this)
    effect.setParent(this.scene.sceneRoot)
    effect.play(isBullet || figure.playTime > 0 ? 0 : ENDLESS_EFFECT_LIFE)
  }

  private completeCallBack(): void {
    managerHub.showLoading(Math.floor((this.completed / this.needed) * 100))
    if (++this.completed === this.needed) this.onComplete()
  }
}
