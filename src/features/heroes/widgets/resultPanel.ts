import { ease, type TweenRun } from '#engine/tweens'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { Layout } from '#view'

export const TITLE_EFFECT = 500030
export const ROW_STEP = 55
const FLIGHT = { rise: 150, ms: 300, apartMs: 200 }

/** Base of the screens that show a successful upgrade. Their view is a `resultScreen`. */
export class ResultPanel<V extends Layout, Params> extends BasePanel<V, Params> {
  private _effect: EffectObj2D | null = null
  private _tweenList: TweenRun<{ y: number; alpha: number }>[] = []

  override initUI(): void {
    this.findChild('closeBtn')?.addTouchCallBack(this.closePanel, this)
    for (const name of ['closeBtn', 'downLabel']) this.findChild(name)?.doAdaptPosition(false)
  }

  protected playTitleEffect(): void {
    this._effect?.dispose()
    this._effect = this.findChild('titleBg')?.spawnEffect(TITLE_EFFECT, 265, 41) ?? null
  }

  /** Plays the title's effect and moves the rows up to their places one after the other, 55 pixels apart from y = 0. */
  protected playAnim(rows: readonly TUINode[]): void {
    this.playTitleEffect()
    for (const run of this._tweenList) run.stop()
    this._tweenList = rows.map((row, index) => {
      const y = ROW_STEP * index
      // The tween moves this object instead of the row, whose prefab may still be loading.
      const state = { y: y + FLIGHT.rise, alpha: 0 }
      const step = () => {
        row.setPosition(null, state.y)
        row.setAlpha(state.alpha)
      }
      step()
      return this.tween(state, { y, alpha: 1 }, FLIGHT.ms, { ease: ease.quadOut, delay: FLIGHT.apartMs * index, step })
    })
  }
}
