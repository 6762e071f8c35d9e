import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'

type Layer = TUINode<Layout<'bar:bar' | 'label:label'>>

const SWEEP_EFFECT = 500023

/** A bar from the level cap of the previous stage to that of the present stage. Level-ups are animated. */
export class LevelBar {
  /** The level last shown. */
  private _playAnimOldValue: number | null = null
  private effect: EffectObj2D | null = null
  private isRunning = false
  private shown = { text: '', share: 0 }

  /** Shows the next level without an animation. */
  forget(): void {
    this._playAnimOldValue = null
  }

  show(layer: Layer, level: number, previous: StageTemplateInfo | null, current: StageTemplateInfo | null): void {
    const { bar, label } = layer.ui
    const [base, cap] = [previous?.maxLevel ?? 0, current?.maxLevel ?? level]
    const old = this._playAnimOldValue
    const settle = () => {
      this.isRunning = false
      bar.setPercent(this.shown.share)
      label.setString(this.shown.text)
    }
    this._playAnimOldValue = level
    this.shown = { text: `${level}/${cap}`, share: cap > base ? (level - base) / (cap - base) : 1 }
    if (old !== null && level > old) {
      this.effect?.dispose()
      // Added to the layer, since the bar's mask would cut the effect off.
      this.effect = layer.spawnEffect(SWEEP_EFFECT, layer.getSize().x / 2, layer.getSize().y / 2)
      this.isRunning = true
      bar.playPercentAnim(old - base, level - base, cap - base, false, settle)
    } else if (!this.isRunning) settle()
  }
}
