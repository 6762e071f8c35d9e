import { dataHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIMaskBar } from '#ui/kit/tuiMaskBar'

/** Width for which the bar effects are made. */
const EFFECT_WIDTH = 506

/** A bar that runs to a new value under an effect; its label follows when the effect has ended. */
export class ScoreBar {
  private effect: EffectObj2D | null = null

  constructor(
    private readonly bar: TUIMaskBar,
    /** An invisible bar that cuts the effect to the filled share. */
    private readonly effectMask: TUIMaskBar,
    private readonly label: TUILabel,
    private readonly effectId: number,
  ) {}

  set(value: number, total: number, caption: string): void {
    // A run that is still under way must end at this value, not at its own.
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
    // While effects are switched off, none ever ends.
    if (!this.effect || dataHub.pinbitexiao) this.label.setString(caption)
  }

  private endEffect(): void {
    this.effect?.dispose()
    this.effect = null
  }
}
