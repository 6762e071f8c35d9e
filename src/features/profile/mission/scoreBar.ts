import { dataHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIMaskBar } from '#ui/kit/tuiMaskBar'

/** Width of the bar for which the effects were made. */
const EFFECT_WIDTH = 506

/** A bar that moves to a new value while an effect plays. Its label is updated at the end of the effect. */
export class ScoreBar {
  private effect: EffectObj2D | null = null

  constructor(
    private readonly bar: TUIMaskBar,
    /** An invisible bar that clips the effect to the filled part. */
    private readonly effectMask: TUIMaskBar,
    private readonly label: TUILabel,
    private readonly effectId: number,
  ) {}

  set(value: number, total: number, caption: string): void {
    // Stops a running animation at the new value.
    if (this.effect) this.bar.playPercentAnim(value, value, total)
    this.endEffect()
    this.bar.setPercentNum(value, total)
    this.label.setString(caption)
  }

  run(from: number, to: number, total: number, caption: string): void {
    const { x: width, y: height } = this.effectMask.getSize()
    this.endEffect()
    this.bar.playPercentAnim(from, to, total)
    this.effectMask.setPercent(total > 0 ? to / total : 0)
    this.effect = this.effectMask.spawnEffect(this.effectId, width / 2, height / 2)
    this.effect?.setScale(width / EFFECT_WIDTH, 1)
    this.effect?.setCompleteCallBack(() => {
      this.effect = null
      this.label.setString(caption)
    })
    // While effects are switched off, the effect never reports its end, so the label is updated at once.
    if (!this.effect || dataHub.pinbitexiao) this.label.setString(caption)
  }

  private endEffect(): void {
    this.effect?.dispose()
    this.effect = null
  }
}
