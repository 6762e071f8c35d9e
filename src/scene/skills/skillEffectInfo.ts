import type { ObjectPool } from '#battle/field/objectPool'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { SkillItem } from '#battle/skill/skillItem'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { SkillEvent } from '#config/battle/skillEffectTemplateList'
import type { SceneContext } from '../sceneContext'
import { removeAt } from '../values'
import type { SkillActionInfo } from './skillActionInfo'
import { SKILL_EVENTS } from './skillEvents'

/** A timeline: what one phase of a skill shows on its attacker or on one target. Pooled. */
export class SkillEffectInfo {
  __isInPoolList = false
  attackId = 0
  /** 0 for none. */
  behitId = 0
  isBehitAction = false
  skill: SkillItem | null = null
  /** The phase, from 0. */
  attackIndex = 0
  readonly actionInfoList: SkillActionInfo[] = []
  /** Looked up for each event: fighters are pooled, and may have left since. */
  attackRoleInfo: RoleInfo | null = null
  behitRoleInfo: RoleInfo | null = null

  constructor(
    readonly scene: SceneContext,
    private readonly actionPool: ObjectPool<SkillActionInfo>,
  ) {}

  /** The event is due after its delay, times the rapid rate when there is one. */
  schedule(event: SkillEvent, rapidRate: number | null): void {
    const action = this.actionPool.getFromPool()
    action.excuteTime = this.scene.sceneInfo.battleTimeSec + event.delay * (rapidRate ?? 1)
    action.skill = this.skill
    action.event = event
    action.rapidRate = rapidRate
    this.actionInfoList.push(action)
  }

  /** Events that are due together play from the last to the first. */
  update(now: number): void {
    const list = this.actionInfoList
    for (let i = list.length - 1; i >= 0; i = Math.min(i, list.length) - 1) {
      const action = list[i]
      if (action.excuteTime > now) continue
      removeAt(list, i)
      this.play(action)
      this.actionPool.putInPool(action)
    }
  }

  play(action: SkillActionInfo): void {
    const { sceneInfo } = this.scene
    const event = action.event!
    this.attackRoleInfo = sceneInfo.getAttackableInfo(this.attackId)
    this.behitRoleInfo = sceneInfo.sceneObjList.getObj(this.behitId)
    if (this.attackRoleInfo || event.eventType === S.skillData_behit_effect) SKILL_EVENTS[event.eventType]?.(this, event, action)
    // The sound of a blow is due with its effect, which shows even when the attacker has left.
    else if (!this.isBehitAction) this.clearActions()
  }

  isComplate(): boolean {
    return this.actionInfoList.length === 0
  }

  clearActions(): void {
    while (this.actionInfoList.length > 0) this.actionPool.putInPool(this.actionInfoList.pop()!)
  }

  reset(): void {
    this.clearActions()
    this.attackId = this.behitId = this.attackIndex = 0
    this.isBehitAction = false
    this.skill = this.attackRoleInfo = this.behitRoleInfo = null
  }
}
