import { SceneConst as S } from '#config/battle/sceneConst.table'
import { managerHub } from '#hubs'
import type { TlModel } from '../models/tlModel'

const FLINCH = 'hit'
/** Seconds. */
const FLINCH_FADE = 0.04
/** Share of white at the blow, and real milliseconds until it is gone. */
const FLASH = 0.45
const FLASH_TIME = 140

/** Shows a hit on a figure: it flashes, and flinches unless it is busy. */
export class HitReaction {
  private model: TlModel | null = null
  private left = 0

  play(model: TlModel): void {
    // Many quick hits would keep the figure white.
    if (this.model) return
    if (model.getModel()?.animator?.state === S.ACTION_STAND) model.playeAction(FLINCH, FLINCH_FADE)
    this.model = model
    this.left = FLASH_TIME
    model.setFlash(FLASH)
    managerHub.tickManager.addTick(this.tick, this)
  }

  private tick(elapsed: number): void {
    this.left -= elapsed
    if (this.left > 0) this.model?.setFlash((FLASH * this.left) / FLASH_TIME)
    else this.stop()
  }

  stop(): void {
    if (!this.model) return
    this.model.setFlash(0)
    this.model = null
    managerHub.tickManager.removeTick(this.tick, this)
  }
}
