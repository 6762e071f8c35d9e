import { BattleObserver } from '#battle/battleObserver'
import type { BloodValue } from '#battle/bloodValue'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { SkillItem } from '#battle/skill/skillItem'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { isWatched } from './sceneContext'
import type { SceneController } from './sceneController'
import { viewOf } from './views/sceneObj'

const isLoss = (record: BloodValue): boolean => record.dhp < 0

/** Passes what happens in a battle to the parts of its scene that show it. */
export class SceneObserver extends BattleObserver {
  constructor(private readonly scene: SceneController) {
    super()
  }

  override attackAction(...args: Parameters<BattleObserver['attackAction']>): void {
    const { skillEffectManager } = this.scene
    const [, , , phase] = args
    const timeline = skillEffectManager.createAttackEffectInfo(...args)
    if (phase > 0) skillEffectManager.changeToBulletActionInfo(timeline)
    skillEffectManager.addInfo(timeline)
  }

  override attackCopied(...args: Parameters<BattleObserver['attackAction']>): void {
    const { skillEffectManager } = this.scene
    skillEffectManager.addInfo(skillEffectManager.createAttackEffectInfo(...args, true))
  }

  override behitAction(
    attacker: RoleInfo,
    target: RoleInfo,
    skill: SkillItem,
    records: readonly BloodValue[],
    phase: number,
  ): void {
    const { skillEffectManager, objController } = this.scene
    skillEffectManager.addInfo(skillEffectManager.createBehitEffectInfo(attacker, target, skill, phase))
    // In a replay the damage has a frame of its own, so a hit comes without records.
    const isBlow = this.scene.sceneInfo.settings.runsRules
      ? records.some(isLoss)
      : attacker.isEnemy !== target.isEnemy && !records.length
    if (isBlow && isWatched(this.scene)) objController.getObj(target.objId)?.showBlow()
  }

  override specialEffect(eventType: number, group: readonly number[], attacker: RoleInfo, target: RoleInfo | null): void {
    this.scene.skillEffectManager.createSpecialEffectAction(eventType, group, attacker, target)
  }

  override skillBroken(fighter: RoleInfo): void {
    const view = viewOf(fighter)
    view?.clearEffectList()
    if (!fighter.getIsDead()) view?.playActionByTrigger(S.ACTION_STAND)
    this.scene.skillEffectManager.clearEffectInfoByAttack(fighter.objId)
  }

  override effectsCleared(fighter: RoleInfo): void {
    viewOf(fighter)?.clearEffectList()
  }

  override bloodAction(target: RoleInfo, records: readonly BloodValue[], _source: unknown, _applied: number, shown = true): void {
    if (shown) this.scene.bloodInfoManager.playBloodAction(target.objId, records)
  }

  override enemyFell(fighter: RoleInfo): void {
    const feet = (viewOf(fighter) ?? fighter).getPosition()
    this.scene.dropController?.monsterDieAddCopper(feet, fighter.template?.isBoss ?? false)
  }
}
