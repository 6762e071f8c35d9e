/*
 * Shows an area object as a single effect. The base class's `setInfo` calls `initModel`, which
 * creates and starts the effect, and then passes position, rotation and scale on to it. The effect
 * may end by itself, so each use of it allows for null.
 */
import { managerHub } from '#hubs'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import { showsEffects } from '../sceneContext'
import { SceneObj } from './sceneObj'

/** The view of an area object: one effect, without model, shadow or bar. */
export class SceneAoeObj extends SceneObj {
  effect: Tl3DEffect | null = null

  protected override initModel(): void {
    // Runs before the checks, so an earlier effect goes even when the new area shows none.
    this.releaseEffect()
    const figure = this.info?.figureTmp
    if (!figure || !showsEffects(this.scene)) return
    this.effect = managerHub.effectManager.create(figure.id, this.scene.type)
    // Once the effect has ended, the reference is dropped, so a later `reset` does not dispose it
    // again.
    this.effect?.setCompleteCallBack(this.forgetEffect, this)
    this.effect?.setParent(this.scene.sceneRoot)
    this.effect?.play()
  }

  override onUpdatePosition(): void {
    const { x, y, z } = this.getPosition()
    this.effect?.setPosition(x, y, z)
  }

  protected override onUpdateRotation(): void {
    const { x, y, z } = this.getRotation()
    this.effect?.setRotation(x, y, z)
  }

  protected override onUpdateScale(): void {
    const { x, y, z } = this.getScale()
    this.effect?.setScale(x, y, z)
  }

  override setBattleSpeed(speed: number): void {
    this.effect?.setBattleSpeed(speed)
  }

  override showBloodBar(): boolean {
    return false
  }

  override showShadow(): boolean {
    return false
  }

  addEffectToList(): void {}

  clearEffectList(): void {}

  private forgetEffect(): void {
    this.effect = null
  }

  private releaseEffect(): void {
    this.effect?.dispose()
    this.forgetEffect()
  }

  override reset(): void {
    this.releaseEffect()
    super.reset()
  }
}
