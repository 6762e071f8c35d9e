import type { RoleInfo } from '../fighter/roleInfo'
import type { BuffController } from './buffController'
import type { BuffItemInfo } from './buffItemInfo'
import { MergeType } from './merges'
import { RemovalReason } from './removalReason'

/** What is due for a buff. A number above 0 is the count of its stacks that have ended. */
const NOTHING = 0
const EXPIRE = -1
const TICK = -2

function takeDueAction(buff: BuffItemInfo, now: number): number {
  if (!buff.buffTemplate) return NOTHING
  if (now >= buff.buffEndTime) return EXPIRE
  if (now >= buff.nextActiveTime) return TICK
  if (buff.buffTemplate.mergeType !== MergeType.stacks) return NOTHING
  let ended = 0
  for (const end of buff.endTimeList) if (now >= end) ended++
  if (ended > 0) dropEndedStacks(buff, now)
  return ended
}

function dropEndedStacks(buff: BuffItemInfo, now: number): void {
  buff.endTimeList = buff.endTimeList.filter(end => now < end)
}

/** Ends the buffs whose time is over, runs the ticks that are due and lowers buffs whose stacks have ended. */
export class BuffCheck {
  /** Reused from fighter to fighter. All actions are collected before the first runs, since each may add or remove buffs. */
  private readonly buffs: BuffItemInfo[] = []
  private readonly actions: number[] = []

  constructor(private readonly rules: BuffController) {}

  run(): void {
    const { sceneObjList } = this.rules.sceneInfo
    let known = sceneObjList.getAllList()
    for (const fighter of known) this.checkFighter(fighter)
    // The list is replaced when a fighter comes or goes, so fighters that came during the loop are checked too.
    while (sceneObjList.getAllList() !== known) {
      const before = known
      known = sceneObjList.getAllList()
      for (const fighter of known) if (!before.includes(fighter)) this.checkFighter(fighter)
    }
  }

  private checkFighter(role: RoleInfo): void {
    if (role.getIsDead()) return
    const { rules, buffs, actions } = this
    const held = role.buffInfo.getBuffList()
    let count = 0
    for (let index = held.length - 1; index >= 0; index--) {
      const action = takeDueAction(held[index], rules.sceneInfo.battleTimeSec)
      if (action === NOTHING) continue
      buffs[count] = held[index]
      actions[count++] = action
    }
    for (let index = 0; index < count; index++) {
      const buff = buffs[index]
      if (!buff.buffTemplate) continue
      if (actions[index] === EXPIRE) rules.removeBuff(role, buff, RemovalReason.expired)
      else if (actions[index] === TICK) rules.doTimeSpanEffect(role, buff)
      else this.lowerByStacks(role, buff, actions[index])
    }
  }

  private lowerByStacks(role: RoleInfo, buff: BuffItemInfo, ended: number): void {
    const remaining = buff.endTimeList
    const lower = this.rules.lowerBuff(role, buff, buff.buffTemplateId - ended)
    if (lower.buffTemplate) lower.endTimeList = remaining
  }
}
