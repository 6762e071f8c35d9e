import type { BloodValue } from '#battle/bloodValue'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import { NumType } from '#config/battle/numType'
import { dataHub, managerHub } from '#hubs'
import { isWatched, type SceneContext } from '../sceneContext'
import { assign, point, removeAt } from '../values'
import { viewOf } from '../views/sceneObj'
import { BloodNumberInfo } from './bloodNumberInfo'
import { ColorType } from './bloodNumberView'

/** Milliseconds between two numbers of one fighter. */
const STAGGER = 40
/** Units above the fighter's feet. */
const HEIGHT = 2
/** Milliseconds that a number waits for more values: the faster the battle, the longer. */
const MERGE_WINDOWS = [
  { aboveSpeed: 4, time: 4000 },
  { aboveSpeed: 3, time: 3000 },
  { aboveSpeed: 2, time: 2000 },
  { aboveSpeed: 1.5, time: 1000 },
  { aboveSpeed: 1, time: 500 },
]
const SHORTEST_WINDOW = 150
/** Pixels from the top of a fighter's bars to the middle of a number: none begins lower, on the face of a tall figure. */
const ABOVE_BAR = 15
/** Pixels a millisecond at which a number moves out of another's way. */
const GIVE_WAY_SPEED = 0.6

const head = point(0)

/** The floating numbers of one scene. */
export class BloodInfoManager {
  private readonly playing: BloodNumberInfo[] = []
  private readonly pool: BloodNumberInfo[] = []

  constructor(private readonly scene: SceneContext) {}

  start(): void {
    managerHub.tickManager.addTick(this.tick, this, this.scene.type)
  }

  stop(): void {
    managerHub.tickManager.removeTick(this.tick, this)
  }

  /** A value joins the fighter's waiting or showing number of its type and sign, or makes a new one. */
  playBloodAction(objId: number, values: readonly BloodValue[]): void {
    const { scene } = this
    if (dataHub.pinbishuzi || !isWatched(scene)) return
    const owner = scene.sceneInfo.sceneObjList.getObj(objId)
    if (!owner || owner.hideBloodAction) return
    const now = scene.sceneInfo.battleTimeSec
    const stagger = Math.max(STAGGER - (now - owner.lastBloodTime), 0)
    const mergeTime = this.mergeWindow()
    owner.lastBloodTime = now
    if (owner.buffInfo.getIsHide()) return
    for (let i = 0; i < values.length; i++) {
      const { type, dhp } = values[i]
      if (dhp === 0 && NumType.isInflictedHurtType(type)) continue
      let entry = mergeTime > 0 ? this.find(objId, values[i]) : null
      if (!entry) {
        entry = this.add(owner, type)
        entry.init(now + mergeTime, objId)
        entry.delay = STAGGER * i + stagger
        owner.lastBloodTime = now + entry.delay
      }
      entry.value += dhp
    }
  }

  private mergeWindow(): number {
    if (this.scene.sceneInfo.isTesting) return 0
    const speed = dataHub.battleSpeed[this.scene.type]
    for (const { aboveSpeed, time } of MERGE_WINDOWS) if (speed > aboveSpeed) return time
    return SHORTEST_WINDOW
  }

  private find(objId: number, { type, dhp }: BloodValue): BloodNumberInfo | null {
    for (let i = this.playing.length - 1; i >= 0; i--) {
      const entry = this.playing[i]
      if (entry.roleId === objId && entry.resultType === type && Math.sign(entry.value) === Math.sign(dhp)) return entry
    }
    return null
  }

  private add(owner: RoleInfo, type: number): BloodNumberInfo {
    const entry = this.pool.shift() ?? new BloodNumberInfo(this.scene.type)
    const view = viewOf(owner)
    const feet = (view ?? owner).getPosition()
    assign(head, feet.x, feet.y + HEIGHT, feet.z)
    const { x, y } = managerHub.commonUtil.worldPosToUI2DPos(head)
    const barY = view?.bloodBar?.y ?? Infinity
    entry.setPosition(x, Math.min(y, barY - ABOVE_BAR))
    entry.resultType = type
    entry.colorType = owner.isEnemy ? ColorType.enemy : ColorType.own
    this.playing.push(entry)
    return entry
  }

  private tick(elapsed: number): void {
    const { playing } = this
    for (let i = playing.length - 1; i >= 0; i--) {
      const entry = playing[i]
      entry.update(this.scene.sceneInfo.battleTimeSec)
      if (!entry.isComplate()) continue
      removeAt(playing, i)
      this.recycle(entry)
    }
    for (let i = 1; i < playing.length; i++)
      for (let older = 0; older < i; older++) playing[i].keepApart(playing[older], elapsed * GIVE_WAY_SPEED)
  }

  private recycle(entry: BloodNumberInfo): void {
    entry.reset()
    this.pool.push(entry)
  }

  /** The tick stays registered. */
  clearAll(): void {
    for (const entry of this.playing) this.recycle(entry)
    this.playing.length = 0
  }

  changeScene(): void {
    this.clearAll()
  }
}
