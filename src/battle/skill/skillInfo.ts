import { valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { RoleInfo } from '../fighter/roleInfo'
import { meetsCondition } from './preConditions'
import { type SkillItem, SkillType } from './skillItem'

const PASSIVE = 1
/** The priority of a skill that is used once while its fighter walks in. */
const IN_SCENE = 99

/** The skills of one fighter, and the choice of the one to use now. */
export class SkillInfo {
  /** By template id. */
  readonly allList = new Map<number, SkillItem>()
  /** By trigger code. */
  readonly passiveSkills = new Map<number, SkillItem[]>()
  /** The fighters that a skill's pre-condition chose when it last passed, by the skill's template id. */
  readonly beforeFilterList = new Map<number, number[]>()
  private readonly _skillList: SkillItem[] = []
  private readonly _ultimateSkillList: SkillItem[] = []
  private readonly _useByInSceneList: SkillItem[] = []
  private readonly _passiveList: SkillItem[] = []
  private _leaderNormalSkill: SkillItem | null = null

  constructor(readonly roleInfo: RoleInfo) {}

  /** A higher level of a skill that is held takes the lower one's place; the same or a lower level is ignored. */
  addSkill(skill: SkillItem): void {
    const held = this.allList.get(skill.id)
    if (held && held.level >= skill.level) return
    this.allList.set(skill.id, skill)
    if (held) this.retire(held, skill)
    const { activeType, priority } = skill.template
    if (activeType === PASSIVE) this._passiveList.push(skill)
    else if (priority === IN_SCENE) this._useByInSceneList.push(skill)
    else {
      this._skillList.push(skill)
      if (skill.getIsUltimate()) this._ultimateSkillList.push(skill)
    }
  }

  private retire(held: SkillItem, successor: SkillItem): void {
    for (const list of [this._skillList, this._ultimateSkillList, this._useByInSceneList, this._passiveList]) {
      if (list.includes(held)) list.splice(list.indexOf(held), 1)
    }
    for (const filed of this.passiveSkills.values()) {
      if (filed.includes(held)) filed[filed.indexOf(held)] = successor
    }
  }

  /** Called once for a fighter. Passive skills that are added afterwards never fire. */
  parsePassiveSkill(): void {
    for (const skill of this._passiveList) {
      const trigger = skill.getPasvArg()[0]
      if (trigger === S.passive_active_by_load) {
        this.roleInfo.getPropertys().processBuffOrSkillData(skill.getSkillEffectList(0))
        continue
      }
      const filed = this.passiveSkills.get(trigger)
      if (filed) filed.push(skill)
      else this.passiveSkills.set(trigger, [skill])
    }
  }

  getSkill(id: number): SkillItem | null {
    return this.allList.get(id) ?? null
  }

  changeUseTime(delta: number): void {
    for (const skill of this._skillList) skill.changeUseTime(delta)
  }

  setLeaderSkillState(skill: SkillItem): void {
    this._leaderNormalSkill = skill
    this.addSkill(skill)
  }

  getLeaderNormalSkill(): SkillItem | null {
    return this._leaderNormalSkill
  }

  getNormalSkill(): SkillItem | null {
    return this._skillList.find(skill => skill.skillType === SkillType.normal) ?? null
  }

  /** The usable attack or skill of the highest priority; of equals, the one added last. */
  getCanUseSkill(): SkillItem | null {
    if (this._leaderNormalSkill) return null
    let choice: SkillItem | null = null
    for (const skill of this._skillList) {
      if (skill.getIsUltimate() || outranks(choice, skill)) continue
      if (this.isAllowedByBuffs(skill) && this.hasAngerFor(skill) && this.isReady(skill)) choice = skill
    }
    return choice
  }

  getCanUseUltimateSkill(): SkillItem | null {
    if (this._leaderNormalSkill) return null
    if (this.roleInfo.getAnger() < (this.getUltimateDiscount()?.anger ?? S.ANGER_LIMIT)) return null
    let choice: SkillItem | null = null
    for (const skill of this._ultimateSkillList) {
      if (!outranks(choice, skill) && this.isReady(skill)) choice = skill
    }
    return choice
  }

  /** What the next ultimate needs and costs instead of the usual anger. */
  private getUltimateDiscount() {
    const entry = this.roleInfo.getPropertys().useUntiSkillNeedAnger
    const discount = entry && valuesOf<typeof S.skill_effect_need_anger_in_first>(entry)
    return discount && this.roleInfo.useUltimateSkillTimes < discount.uses ? discount : null
  }

  private isAllowedByBuffs({ skillType }: SkillItem): boolean {
    const buffs = this.roleInfo.buffInfo
    if (skillType === SkillType.normal) return buffs.getCanAttack()
    return !buffs.getIsChaofeng() && (skillType !== SkillType.skill || buffs.getCanUseSkill())
  }

  private hasAngerFor(skill: SkillItem): boolean {
    const role = this.roleInfo
    return skill.template.costAnger <= 0 || role.getAnger() >= skill.getNeedAnger(role.getPropertys().reduceAngerAddTimes)
  }

  private isReady(skill: SkillItem): boolean {
    return (
      skill.getCanUse() && skill.getPassSpecialState(this.roleInfo.specailStateList) && this.checkSpecialBeforeCondition(skill)
    )
  }

  checkSpecialBeforeCondition(skill: SkillItem): boolean {
    const args = skill.levelData.specBeforeUse
    return args.length === 0 || (meetsCondition(args, this, skill) ?? true)
  }

  /** Counts a use of a chosen skill and pays for it. */
  setUseSkill(skill: SkillItem): void {
    const role = this.roleInfo
    role.setNormalAttack(skill.skillType === SkillType.normal)
    skill.useTimes++
    skill.bateUseTimes++
    let cost = skill.template.costAnger
    if (skill.getIsUltimate()) {
      cost = this.getUltimateDiscount()?.cost ?? cost
      role.useUltimateSkillTimes++
    }
    if (cost > 0) role.setAngerUpdate(-cost)
  }

  /** Uses of all attacks, skills and ultimates together. */
  getTotalUseTimes(): number {
    let total = 0
    for (const skill of this._skillList) total += skill.useTimes
    return total
  }

  clearNormalAttackCd(): void {
    for (const skill of this._skillList) if (skill.skillType === SkillType.normal) skill.setLastUseTime(0)
  }

  getNeedUseSkillInScene(): readonly SkillItem[] {
    return this._useByInSceneList
  }

  resetUseTimes(): void {
    for (const skill of this.allList.values()) skill.useTimes = 0
  }

  dispose(): void {
    for (const skill of this.allList.values()) skill.dispose()
    this.allList.clear()
    this.passiveSkills.clear()
    this.beforeFilterList.clear()
    this._skillList.length = 0
    this._ultimateSkillList.length = 0
    this._useByInSceneList.length = 0
    this._passiveList.length = 0
    this._leaderNormalSkill = null
  }
}

const outranks = (choice: SkillItem | null, skill: SkillItem) =>
  choice !== null && choice.template.priority > skill.template.priority
