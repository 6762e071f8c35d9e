// biome-ignore-all lint/correctness/noUnusedFunctionParameters: the empty methods name what an observer is told
import type { Point2 } from '#core/math/geometry'
import type { BloodValue } from './bloodValue'
import type { BuffItemInfo } from './buff/buffItemInfo'
import type { RoleInfo } from './fighter/roleInfo'
import type { SceneObjInfo } from './movement/sceneObjInfo'
import type { SkillItem } from './skill/skillItem'

/**
 * Is told what happens in a battle. This base ignores it; the views and the replay recorder override what they need.
 * Arguments are live objects: read them during the call.
 */
export class BattleObserver {
  // Skills

  /** A phase (from 0) is shown; with `effectIds` only these bullets. */
  attackAction(
    attacker: RoleInfo,
    target: RoleInfo | null,
    skill: SkillItem,
    phase: number,
    effectIds: readonly number[] | null,
  ): void {}

  /** A riding summon copies the motion of its summoner's phase. */
  attackCopied(...args: Parameters<BattleObserver['attackAction']>): void {}

  /** A phase reaches a target. The records are applied afterwards, and told again through `bloodAction`. */
  behitAction(attacker: RoleInfo, target: RoleInfo, skill: SkillItem, records: readonly BloodValue[], phase: number): void {}

  /** An effect that a rule shows without a skill's timeline. A group is figure id, delay and parameters. */
  specialEffect(eventType: number, group: readonly number[], attacker: RoleInfo, target: RoleInfo | null): void {}

  /** The fighter's effects end and it stands again. */
  skillBroken(fighter: RoleInfo, force: boolean): void {}

  /** The fighter's effects end because it walks off. */
  effectsCleared(fighter: RoleInfo): void {}

  // Life

  /**
   * The fighter was given these records; `shown` asks for floating numbers. `applied` is the real change of its HP: less than the
   * sum of the records when HP reaches 0 or its maximum, or a rule leaves 1 HP. Told before the death or reactions that follow.
   */
  bloodAction(target: RoleInfo, records: readonly BloodValue[], source: RoleInfo | null, applied: number, shown = true): void {}

  /** An enemy went down, for good or to relive. The gate scene drops coins. */
  enemyFell(fighter: RoleInfo): void {}

  /** Called just before the reserve is added to the field. */
  reserveEntered(reserve: RoleInfo, dead: RoleInfo): void {}

  /** Rapid, attack speed, magic speed or walking speed changed. */
  speedsChanged(fighter: RoleInfo): void {}

  // Buffs

  buffAdded(holder: RoleInfo, buff: BuffItemInfo): void {}

  buffRemoved(holder: RoleInfo, buff: BuffItemInfo): void {}

  // Movement

  /** A walk along (x, z) points begins. */
  walkStarted(walker: SceneObjInfo, path: readonly Point2[]): void {}

  /** A running walk ends before its last point. */
  walkStopped(walker: SceneObjInfo): void {}

  /** A knock-back or pull begins. */
  pushed(fighter: RoleInfo, x: number, z: number, seconds: number): void {}

  /** A move of the fighter's own skill begins; `facing` is 0 or the direction taken at its end. */
  skillMoved(fighter: RoleInfo, x: number, z: number, seconds: number, facing: number): void {}

  placesSwapped(first: RoleInfo, second: RoleInfo): void {}
}
