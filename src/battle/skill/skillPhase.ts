import type { EffectRules, EffectValues, RuleFile } from '#config/battle/effectValues'
import type { SceneConst as S } from '#config/battle/sceneConst.table'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import { WHOLE } from '../shares'
import type { SkillController } from './skillController'
import type { SkillItem } from './skillItem'

export type PhaseRules<File extends RuleFile> = EffectRules<File, [phase: SkillPhase]>

export const CERTAIN = WHOLE

interface DeferredBuff {
  readonly roles: readonly RoleInfo[]
  readonly buffId: number
  readonly chance: number
}

/** One phase of a skill as it reaches its targets. Its effect entries fill in what the hits then use. */
export class SkillPhase {
  coefficient = 0
  /** Damage rolls for each target; 0 for a phase without damage. */
  hitCount = 0
  showBehit = false
  /** Added to the coefficient for each element flag, and for each point of fear, of a target. */
  elementCoefficient = 0
  fearCoefficient = 0
  onHitBuffs: EffectValues<typeof S.skill_effect_normal_buff_add>[] | null = null
  deferredBuffs: DeferredBuff[] | null = null
  fearChange: EffectValues<typeof S.skill_effect_set_target_fear> | null = null
  /** Property id and value. */
  nextAttack: EffectEntry | null = null
  /** Stays on for the later targets. */
  hasCrit = false
  skipsRest = false
  /** The user leaves when the phase is over: a pooled fighter has no properties left for the other entries. */
  userLeaves = false
  enemyCount: number | null = null
  readonly scene: SceneInfo
  private readonly userId: number

  constructor(
    readonly controller: SkillController,
    readonly user: RoleInfo,
    readonly skill: SkillItem,
    readonly index: number,
    readonly targets: readonly RoleInfo[],
    readonly mainTargetId: number,
    /** Set for only one of the calls into which bullets or delays split a phase. */
    readonly doOnce: boolean,
  ) {
    this.scene = user.sceneInfo
    this.userId = user.objId
  }

  /** What the phase sets off can take its user from the field, and the pool may hand the object out again. */
  isUserGone(): boolean {
    return this.user.objId !== this.userId
  }

  getMainTarget(): RoleInfo | null {
    return this.scene.getAttackableInfo(this.mainTargetId)
  }

  /** The phase's main target; without one, the main target of the controller's current use. */
  getAim(): RoleInfo | null {
    return this.scene.getAttackableInfo(this.mainTargetId || this.controller.getMainTargetId())
  }

  /** Adds the buff after the hits. */
  deferBuff(roles: readonly RoleInfo[], buffId: number, chance: number): void {
    this.deferredBuffs ??= []
    this.deferredBuffs.push({ roles, buffId, chance })
  }
}

/** An effect that does the same to every target that is still on the field. */
export const eachTarget =
  <Values>(act: (target: RoleInfo, values: Values, phase: SkillPhase) => void) =>
  (values: Values, phase: SkillPhase): void => {
    for (const target of phase.targets) if (!target.isBlank && !phase.isUserGone()) act(target, values, phase)
  }
