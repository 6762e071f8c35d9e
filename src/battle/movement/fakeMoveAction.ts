import type { WalkObjInfo } from './walkObjInfo'

/** A glide by an offset within a time, without walk events or turning, while the map scrolls. */
export class FakeMoveAction {
  private startX = 0
  private startZ = 0
  private dx = 0
  private dz = 0
  private startTime = 0
  private totalTime = 0
  private callBack: (() => void) | null = null

  constructor(private readonly owner: WalkObjInfo) {}

  doMove(dx: number, dz: number, timeMs: number, callBack: (() => void) | null, target?: object): void {
    const { owner } = this
    this.startX = owner.position.x
    this.startZ = owner.position.z
    this.dx = dx
    this.dz = dz
    this.startTime = owner.sceneInfo.battleTimeSec
    this.totalTime = timeMs
    this.callBack = callBack?.bind(target) ?? null
    owner.isWalking = true
    owner.sceneInfo.ticks.addTick(this.tick, this)
  }

  forgetCallBack(): void {
    this.callBack = null
  }

  /** The owner stays where the last tick put it, a little short of the end. */
  complete(): void {
    const { owner, callBack } = this
    owner.isWalking = false
    owner.sceneInfo.ticks.removeTick(this.tick, this)
    this.callBack = null
    callBack?.()
  }

  private tick(): void {
    const time = this.owner.sceneInfo.battleTimeSec - this.startTime
    const share = time / this.totalTime
    if (time < this.totalTime) this.owner.setPosition(this.startX + this.dx * share, this.startZ + this.dz * share)
    else this.complete()
  }
}
