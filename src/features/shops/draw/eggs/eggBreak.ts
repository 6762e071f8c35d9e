import { configHub, managerHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'

const FADE = { step: 0.1, ms: 500 }
const EGG = { figure: 5015, ms: 1410 }
const FRAME = { figure: 500006, ms: 1380 }
/** If the egg has not loaded after this many milliseconds, the sequence continues without it. */
const LOAD_PATIENCE = 5000

/** The screen gets dark, the egg breaks, and a frame flashes. The dark layer catches all touches meanwhile. */
export class EggBreak extends Owner {
  private readonly figure = new FigureSlot()
  private done: (() => void) | null = null

  constructor(
    private readonly dim: TUINode,
    private readonly eggPlace: TUINode,
    private readonly framePlace: TUINode,
    private readonly light: TUINode,
  ) {
    super()
    dim.setTouchEnable(true)
    light.setAnchor(0.5, 0.5)
  }

  /** Calls `done` at the end. A sequence that is still playing ends at once. */
  play(done: () => void): void {
    if (this.done) this.finish()
    this.done = done
    this.dim.setAlpha(0)
    this.dim.show()
    this.startTick(this.fade)
    this.startTimer(FADE.ms, this.showEgg)
    managerHub.audioManager.playSound(configHub.audioType.soundType.breakEgg)
  }

  private fade(): void {
    const alpha = this.dim.getAplha() + FADE.step
    if (alpha < 1 - FADE.step / 2) this.dim.setAlpha(alpha)
    else this.showEgg()
  }

  private showEgg(): void {
    this.stopTick(this.fade)
    this.stopTimer(this.showEgg)
    this.dim.setAlpha(1)
    this.startTimer(LOAD_PATIENCE, this.showFrame)
    const onLoaded = () => this.startTimer(EGG.ms, this.showFrame)
    // The shell flies off the screen, so the picture is as high.
    const { uiManager } = managerHub
    const { width, height } = uiManager.getLayer1Size()
    const scale = (0.35 * uiManager.CANVAS_HEIGH) / height
    this.figure.show(this.eggPlace, EGG.figure, { offset: [360, 640], scale, texture: [width, height], onLoaded })
  }

  private showFrame(): void {
    const { uiManager } = managerHub
    const { width, height } = uiManager.getLayer1Size()
    const scale = uiManager.CANVAS_HEIGH / height
    this.light.show()
    this.light.playScaleAnim(0.2, 1, FRAME.ms / 3)
    this.figure.show(this.framePlace, FRAME.figure, { offset: [410, 440], scale, texture: [width + 100, height + 400] })
    this.startTimer(FRAME.ms, this.finish)
  }

  private finish(): void {
    const { done } = this
    managerHub.uiManager.lastFrame.awaitPanel()
    this.stop()
    done?.()
  }

  /** Ends the sequence without calling the callback. */
  stop(): void {
    this.done = null
    this.stopTick(this.fade)
    for (const step of [this.showEgg, this.showFrame, this.finish]) this.stopTimer(step)
    this.figure.dispose()
    this.light.hide()
    this.dim.hide()
  }

  dispose(): void {
    this.endStarted()
  }
}
