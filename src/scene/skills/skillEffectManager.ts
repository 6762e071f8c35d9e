import { ObjectPool } from '#battle/field/objectPool'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import { rapidRateOf } from '#battle/movement/skillMoves'
import type { SkillItem } from '#battle/skill/skillItem'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { type SkillEvent, skillEvent } from '#config/battle/skillEffectTemplateList'
import { configHub } from '#hubs'
import type { SceneContext } from '../sceneContext'
import { removeAt } from '../values'
import { SkillActionInfo } from './skillActionInfo'
import { SkillEffectInfo } from './skillEffectInfo'

const NO_EVENTS: readonly SkillEvent[] = []

const rowOf = ({ skill, attackIndex }: SkillEffectInfo) =>
  skill && configHub.skillEffectTemplateList.getInfo(skill.getSkillEffectId(attackIndex))

/** Runs the timelines of a scene: the motions, effects, bullets and sounds of its skills. */
export class SkillEffectManager {
  private readonly actionPool = new ObjectPool(() => new SkillActionInfo())
  private readonly pool = new ObjectPool(() => new SkillEffectInfo(this.scene, this.actionPool))
  private readonly playing: SkillEffectInfo[] = []

  constructor(private readonly scene: SceneContext) {}

  start(): void {
    this.scene.sceneInfo.ticks.addTick(this.tick, this)
  }

  stop(): void {
    this.scene.sceneInfo.ticks.removeTick(this.tick, this)
  }

  /** `effectList` names bullets in place of the events of the skill's row, `actionsOnly` leaves out effects, bullets and sounds. */
  createAttackEffectInfo(
    attacker: RoleInfo,
    target: RoleInfo | null,
    skill: SkillItem,
    attackIndex: number,
    effectList: readonly number[] | null = null,
    actionsOnly = false,
  ): SkillEffectInfo {
    const timeline = this.createTimeline(attacker, target, skill, attackIndex)
    if (effectList) {
      for (const id of effectList) timeline.schedule(skillEvent(S.skillData_bullet_effect, [id, 0]), null)
      return timeline
    }
    const rapidRate = rapidRateOf(attacker, skill)
    for (const event of rowOf(timeline)?.attackEventList ?? NO_EVENTS) {
      if (actionsOnly && event.eventType !== S.skillData_attack_action) continue
      timeline.schedule(event, skill.isBehitBullet && event.eventType === S.skillData_bullet_effect ? null : rapidRate)
    }
    return timeline
  }

  changeToBulletActionInfo(timeline: SkillEffectInfo): void {
    timeline.clearActions()
    for (const event of rowOf(timeline)?.attackEventList ?? NO_EVENTS)
      if (event.eventType === S.skillData_bullet_effect) timeline.schedule(event, null)
  }

  createBehitEffectInfo(attacker: RoleInfo, target: RoleInfo | null, skill: SkillItem, attackIndex: number): SkillEffectInfo {
    const timeline = this.createTimeline(attacker, target, skill, attackIndex)
    timeline.isBehitAction = true
    for (const event of rowOf(timeline)?.behitEventList ?? NO_EVENTS) timeline.schedule(event, null)
    return timeline
  }

  /** Plays one group of id, delay and parameters, or a list of them. Moves and knock-backs go to the battle. */
  createSpecialEffectAction(
    eventType: number,
    group: readonly number[] | null,
    attacker: RoleInfo,
    target: RoleInfo | null = null,
    skill: SkillItem | null = null,
    groups: readonly (readonly number[])[] | null = null,
  ): void {
    if (eventType === S.skillData_move || eventType === S.skillData_behit_special) {
      this.scene.sceneInfo.skillMoves.createSpecialEffectAction(eventType, group, attacker, target, skill, groups)
      return
    }
    const timeline = this.createTimeline(attacker, target, skill, 0)
    for (const values of groups ?? (group ? [group] : []))
      timeline.schedule(skillEvent(eventType, values), rapidRateOf(attacker, skill))
    this.addInfo(timeline)
  }

  private createTimeline(attacker: RoleInfo, target: RoleInfo | null, skill: SkillItem | null, phase: number): SkillEffectInfo {
    const timeline = this.pool.getFromPool()
    timeline.attackId = attacker.objId
    timeline.behitId = target?.objId ?? 0
    timeline.skill = skill
    timeline.attackIndex = phase
    return timeline
  }

  addInfo(timeline: SkillEffectInfo): void {
    this.playing.push(timeline)
  }

  private tick(): void {
    const { playing } = this
    for (let i = playing.length - 1; i >= 0; i--) {
      playing[i].update(this.scene.sceneInfo.battleTimeSec)
      if (playing[i].isComplate()) this.end(i)
    }
  }

  private end(index: number): void {
    this.pool.putInPool(this.playing[index])
    removeAt(this.playing, index)
  }

  /** Drops what an attacker has yet to show; with a skill id, only that of this skill. */
  stopInfo(attackId: number, skillId: number | null = null): void {
    for (let i = this.playing.length - 1; i >= 0; i--) {
      const timeline = this.playing[i]
      if (timeline.attackId === attackId && (skillId === null || timeline.skill?.id === skillId)) this.end(i)
    }
  }

  clearEffectInfoByAttack(attackId: number): void {
    this.stopInfo(attackId)
  }

  /** Drops all timelines and stops. The owner starts it again before the next fight. */
  clearAll(): void {
    this.stop()
    while (this.playing.length > 0) this.end(this.playing.length - 1)
  }

  changeScene(): void {
    this.clearAll()
  }
}
