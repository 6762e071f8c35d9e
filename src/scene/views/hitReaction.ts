import { SceneConst as S } from '#config/battle/sceneConst.table'
import { managerHub } from '#hubs'
import type { TlModel } from '../models/tlModel'

const FLINCH = 'hit'
/** Seconds. */
const FLINCH_FADE = 0.04
/** Extra light at the blow, and real milliseconds until it is gone. */
const FLASH = 0.24
const FLASH_TIME = 140
/** Real milliseconds until the next blow shows: one who is hit by all would flicker. */
const TIME = 380

/** Shows a hit on a figure: it flashes, and flinches unless it is busy. */
export class HitReaction {
  private model: TlModel | null = null
  private passed = 0

  play(model: TlModel): void {
    if (this.model) return
    if (model.getModel()?.animator?.state === S.ACTION_STAND) model.playeAction(FLINCH, FLINCH_FADE)
    this.model = model
    this.passed = 0
    model.setFlash(FLASH)
    managerHub.tickManager.addTick(this.tick, this)
  }

  private tick(elapsed: number): void {
    this.passed += elapsed
    if (this.passed < TIME) this.model?.setFlash(Math.max(FLASH * (1 - this.passed / FLASH_TIME), 0))
    else this.stop()
  }

  stop(): void {
    if (!this.model) return
    this.model.setFlash(0)
    this.model = null
    managerHub.tickManager.removeTick(this.tick, this)
  }
}
