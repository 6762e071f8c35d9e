import { BuffController } from '#battle/buff/buffController'
import { BuffState } from '#battle/buff/buffState'
import { beforeActions } from '#battle/buff/effects/before'
import { beforeProperties } from '#battle/buff/effects/beforeProperties'
import { endEffects } from '#battle/buff/effects/end'
import { timeSpanActions } from '#battle/buff/effects/timeSpanActions'
import { timeSpanProperties } from '#battle/buff/effects/timeSpanProperties'
import { timeSpanRemovals } from '#battle/buff/effects/timeSpanRemovals'
import { MergeType, merges } from '#battle/buff/merges'
import { shieldEffects } from '#battle/buff/shields'
import { SceneAoeList } from '#battle/field/sceneAoeList'
import { PropertyData } from '#battle/fighter/propertyData'
import { RoleInfo } from '#battle/fighter/roleInfo'
import { SKILL_EFFECTS } from '#battle/skill/applyPhase'
import { SkillController } from '#battle/skill/skillController'
import { SkillInfo } from '#battle/skill/skillInfo'
import type { SkillPhase } from '#battle/skill/skillPhase'
import { BirthMode } from '#config/battle/birthModes.table'
import { SceneConst as S } from '#config/battle/sceneConst.table'

// Records which codes of the tables act in fights. It wraps the rules while it is installed, so these need no changes.
//
// A code has acted when its rule ran on a row's entry: an effect on at least one target, a target rule that found somebody,
// a passive skill that was used, a state that a fighter held. Special data counts when a rule has asked for it and got it.

const codesOf = (prefix: string) => Object.entries(S).flatMap(([name, code]) => (name.startsWith(prefix) ? [code as number] : []))

const FAMILIES = {
  effects: [...codesOf('skill_effect_'), ...codesOf('buff_effect_')],
  triggers: codesOf('passive_active_by_'),
  'target types': codesOf('target_select_type_'),
  'target rules': codesOf('target_args_'),
  'main-target rules': codesOf('main_args_'),
  'pre-conditions': codesOf('skill_before_'),
  'merge types': Object.values(MergeType),
  'buff states': Object.values(BuffState),
  'birth modes': Object.values(BirthMode),
}
type Family = keyof typeof FAMILIES

/** These codes can never act: 194 is reset before its rule asks for it, and the shield for 1045 is already gone by then. */
export const INERT_EFFECTS: readonly number[] = [S.skill_effect_set_next_normal_clear_cd, S.buff_effect_end_to_back_shield]

const SELF_AIMED: readonly number[] = [
  S.target_select_type_self,
  S.target_select_type_aoe_select_main,
  S.target_select_type_caller,
]
const SINGLE: readonly number[] = [...SELF_AIMED, S.target_select_type_ignore, S.target_select_type_ignore_except_hp]

type Method = (...args: never[]) => unknown
type Around<Host, F> = F extends (...args: infer Args) => infer Result
  ? (self: Host, args: Args, call: () => Result) => Result
  : never

export class ActedCodes {
  private readonly acted = new Map(Object.keys(FAMILIES).map(family => [family, new Set<number>()]))
  private readonly undo: (() => void)[] = []
  private landings = 0

  /** The codes that have not acted, by family. Complete families are left out. */
  missing(): [family: string, codes: number[]][] {
    return Object.entries(FAMILIES).flatMap(([family, codes]): [string, number[]][] => {
      const left = codes.filter((code: number) => !this.acted.get(family)!.has(code))
      return left.length > 0 ? [[family, left]] : []
    })
  }

  /** Records codes while `run` runs, and returns its result. The rules are restored afterwards. */
  during<T>(run: () => T): T {
    this.watchSkills()
    this.watchBuffs()
    this.watchFighters()
    try {
      return run()
    } finally {
      for (const restore of this.undo.splice(0).reverse()) restore()
    }
  }

  private note(family: Family, code: number | undefined, hasActed: unknown = true): void {
    if (hasActed && code !== undefined) this.acted.get(family)!.add(code)
  }

  private around<Host, Key extends keyof Host>(host: Host, key: Key, around: Around<Host, NonNullable<Host[Key]>>): void {
    const original = host[key] as Method
    host[key] = function (this: Host, ...args: never[]) {
      return around(this, args, () => original.apply(this, args))
    } as Host[Key]
    this.undo.push(() => {
      host[key] = original as Host[Key]
    })
  }

  private watchTable(
    family: Family,
    table: Partial<Record<number, Method>>,
    hasActed: (result: unknown, args: readonly unknown[]) => unknown,
  ): void {
    for (const code of Object.keys(table).map(Number)) {
      this.around(table, code, (_, args, call) => {
        const result = call()
        this.note(family, code, hasActed(result, args))
        return result
      })
    }
  }

  private watchSkills(): void {
    this.watchTable('effects', SKILL_EFFECTS, (_, [, phase]) => (phase as SkillPhase).targets.length > 0)
    this.around(SkillController.prototype, 'useSkill', (controller, [mainTargetId, skill], call) => {
      if (controller['_isPassive']) this.note('triggers', skill.getPasvArg()[0])
      else if (mainTargetId && skill.template.activeType === 0) {
        const type = skill.getMainType()
        this.note('target types', type)
        this.note('main-target rules', skill.getMainArg()[0], !SELF_AIMED.includes(type))
      }
      call()
    })
    this.around(SkillController.prototype, 'doSelectTarget', (controller, _, call) => {
      const targets = call()
      const [skill, phase] = [controller['_skillInfo'], controller['_currentIndex']]
      if (!skill || targets.length === 0) return targets
      this.note('target types', skill.getTargetType(phase))
      this.note('target rules', skill.getTargetArg(phase)[0], !SINGLE.includes(skill.getTargetType(phase)))
      return targets
    })
    this.around(SkillInfo.prototype, 'setUseSkill', (skills, [skill], call) => {
      const { reduceAngerAddTimes } = skills.roleInfo.getPropertys()
      this.note('pre-conditions', skill.levelData.specBeforeUse[0])
      this.note('effects', S.skill_effect_need_anger_in_first, skill.getIsUltimate() && skills['getUltimateDiscount']())
      this.note(
        'effects',
        S.skill_effect_sub_anger_by_skill_times,
        skill.getNeedAnger(reduceAngerAddTimes) > skill.template.costAnger,
      )
      call()
    })
    this.around(SkillInfo.prototype, 'parsePassiveSkill', (skills, _, call) => {
      const attack = skills.roleInfo.getPropertys().attack
      call()
      const properties = skills.roleInfo.getPropertys()
      this.note('triggers', S.passive_active_by_load, properties.attack !== attack)
      this.note('effects', S.skill_effect_add_attack_by_hp, properties['_specialData'].has(S.skill_effect_add_attack_by_hp))
    })
    this.around(SceneAoeList.prototype, 'addAoe', (_, [aoe], call) => {
      this.note('birth modes', aoe.aoeTemplate?.bornParam[0])
      call()
    })
  }

  private watchBuffs(): void {
    for (const table of [beforeActions, endEffects]) this.watchTable('effects', table, () => true)
    this.watchTable('effects', beforeProperties, entry => (entry as number[] | null)?.[1])
    this.watchTable('effects', timeSpanProperties, entries => (entries as number[][]).some(([, value]) => value))
    this.watchTable('effects', shieldEffects, amount => amount !== 0)
    this.watchTable('merge types', merges, () => true)
    this.around(BuffController.prototype, 'doTimeSpanEffect', (_, [, buff], call) => {
      const entries = buff.buffTemplate?.spanEffectList ?? []
      call()
      for (const [code] of entries)
        this.note('effects', code, code in timeSpanActions || (code in timeSpanRemovals && !buff.buffTemplate))
    })
    this.around(BuffController.prototype, 'addBuff', (_, [, buff], call) => {
      const row = buff.buffTemplate
      this.landings++
      call()
      for (const move of [row?.behitFlyArr, row?.behitBackArr, row?.pullInfrontArr]) this.note('effects', move?.[0])
      for (const state of buff.stateTempInfo?.states ?? []) this.note('buff states', state)
    })
  }

  private watchFighters(): void {
    this.around(PropertyData.prototype, 'getSpecialData', (_, [code], call) => {
      const entries = call()
      this.note('effects', code, entries)
      return entries
    })
    // This trigger gives buffs and never uses the skill itself.
    this.around(RoleInfo.prototype, 'doCheckUsePassiveSkill', (_, [code], call) => {
      const before = this.landings
      call()
      this.note('triggers', code, code === S.passive_active_by_dead_to_add_target_buff && this.landings > before)
    })
  }

  /** Some codes are only visible in a fighter's state. */
  inspect(fighter: RoleInfo): void {
    const { addBuffByStagnant, addBuffByBackTime } = fighter.getPropertys()
    this.note('effects', S.skill_effect_follow_property, fighter.followerId)
    this.note('effects', S.skill_effect_relive_property, fighter.stateInfo.getIsPhoenDead())
    this.note('effects', S.skill_effect_creat_effect_by_random, fighter.createElementBallFlags?.length)
    if (fighter.addBuffByTimeIndex > 1) this.note('effects', (addBuffByStagnant ?? addBuffByBackTime)?.[0])
  }
}
