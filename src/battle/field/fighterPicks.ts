import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { hasBuff } from '../buff/fighterBuffs'
import { isBoss } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'

export type Fighters = readonly RoleInfo[]

/** The career that `getleastDefenceTarget` takes first. */
const FRAGILE_CAREER = 3
const LAST_FRONT_PLACE = 2
/** More than any distance on the field. */
const FAR = 100000

export const withoutElves = (list: Fighters): RoleInfo[] => list.filter(fighter => !fighter.isElf)

/** The first fighter with the lowest key. A key of Infinity leaves the fighter out. */
export function lowest(list: Fighters, key: (fighter: RoleInfo) => number): RoleInfo | null {
  let best: RoleInfo | null = null
  let bestKey = Number.POSITIVE_INFINITY
  for (const fighter of list) {
    if (fighter.isElf) continue
    const value = key(fighter)
    if (value >= bestKey) continue
    best = fighter
    bestKey = value
  }
  return best
}

const nearestOf = (list: Fighters, chooser: RoleInfo, test: (fighter: RoleInfo) => boolean) =>
  lowest(list, fighter => (test(fighter) ? fighter.distanceTo(chooser) : Number.POSITIVE_INFINITY))

/** The first few by a rising key; equal keys keep their order. */
const firstBy = (list: Fighters, count: number, key: (fighter: RoleInfo) => number): RoleInfo[] =>
  withoutElves(list)
    .sort((a, b) => key(a) - key(b))
    .slice(0, Math.max(count, 0))

/** Whether the fighter's own buffs let the chooser select it. */
export const isSelectableBy = (fighter: RoleInfo, chooser: RoleInfo): boolean =>
  fighter.isEnemy === chooser.isEnemy
    ? fighter.buffInfo.getCanBeSelectedByTeamate(chooser)
    : fighter.buffInfo.getCanBeSelectedByEnemy()

/** The queries of the fighter list that choose by distance, state or chance. None changes its list; "none" is an empty list. */
export class FighterPicks extends EventDispatcherBase {
  constructor(protected readonly sceneInfo: SceneInfo) {
    super()
  }

  // One fighter

  getNearestObjFunc(list: Fighters, chooser: RoleInfo): RoleInfo | null {
    return lowest(list, fighter => fighter.distanceTo(chooser))
  }

  getFarestObjFunc(list: Fighters, chooser: RoleInfo): RoleInfo | null {
    return lowest(list, fighter => -fighter.distanceTo(chooser))
  }

  getNearestNoAntiSwimObj(list: Fighters, chooser: RoleInfo): RoleInfo | null {
    return nearestOf(list, chooser, fighter => !fighter.buffInfo.getIsAntiSwim())
  }

  /** The main target of the fighter that the chooser follows, else the nearest. */
  getFollowerTargetFirst(list: Fighters, chooser: RoleInfo): RoleInfo | null {
    const target = this.sceneInfo.getAttackableInfo(chooser.follower?.mainTargetId)
    const isFoe = target && !target.getIsDead() && !target.isElf && target.isEnemy !== chooser.isEnemy
    return isFoe && isSelectableBy(target, chooser) ? target : nearestOf(list, chooser, fighter => !fighter.getIsDead())
  }

  getleastDefenceTarget(list: Fighters): RoleInfo | null {
    const defence = (fighter: RoleInfo) => fighter.getPropertys().defence
    const fragile = list.filter(fighter => fighter.template?.career === FRAGILE_CAREER)
    return lowest(fragile, defence) ?? lowest(list, defence)
  }

  /** The nearest to the chooser's mirror point; those immune to control come last. */
  getSelSymmetricNoControlObj(list: Fighters, { position }: RoleInfo): RoleInfo | null {
    return lowest(
      list,
      ({ position: { x, z }, buffInfo }) => Math.hypot(x + position.x, z - position.z) + (buffInfo.getIsAntiSwim() ? FAR : 0),
    )
  }

  /** The fighter whose direction from the chooser is closest to horizontal; of several exactly horizontal ones, the last. */
  getLeastAngleTarget(list: Fighters, { position: { x, z } }: RoleInfo): RoleInfo | null {
    return (
      list.findLast(fighter => !fighter.isElf && fighter.position.z === z) ??
      lowest(list, ({ position }) => Math.abs(position.z - z) / Math.abs(position.x - x)) ??
      list[0] ??
      null
    )
  }

  getBaseHighestAttack(list: Fighters): RoleInfo | null {
    const fit = list.filter(
      fighter => fighter.buffInfo.getCanBeSelectedByTeamate(null) && !fighter.getIsLowCombat() && !fighter.isCallMonster,
    )
    return lowest(fit, fighter => -fighter.getBaseAttack())
  }

  // The first few in some order

  getHighestAttackList(list: Fighters, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => -fighter.getAttack())
  }

  getAllLeasetHpList(list: Fighters, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => fighter.getHpRatio())
  }

  getLeasetHpValueList(list: Fighters, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => fighter.getCurrentHp())
  }

  getMaxsetHpValueList(list: Fighters, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => -fighter.getCurrentHp())
  }

  getHighestFightList(list: Fighters, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => -fighter.fight)
  }

  getNearestObjFuncByCount(list: Fighters, chooser: RoleInfo, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => fighter.distanceTo(chooser))
  }

  getFarestObjFuncByCount(list: Fighters, chooser: RoleInfo, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => -fighter.distanceTo(chooser))
  }

  getNobuffAndNearestObjsByCount(list: Fighters, chooser: RoleInfo, buffGroup: number, count: number): RoleInfo[] {
    return firstBy(list, count, fighter => fighter.distanceTo(chooser) + (hasBuff(fighter, buffGroup) ? FAR : 0))
  }

  getLeasetHpPrecedenceNoBuff(list: Fighters, count: number, buffGroup: number): RoleInfo[] {
    return firstBy(list, count, fighter => fighter.getHpRatio() + (hasBuff(fighter, buffGroup) ? 2 : 0))
  }

  // By chance

  getRandomObjFunc(list: Fighters, count: number): RoleInfo[] {
    const left = withoutElves(list)
    const picked: RoleInfo[] = []
    while (picked.length < count && left.length > 0) picked.push(left.splice(this.sceneInfo.randomIndex(left.length), 1)[0])
    return picked
  }

  /** Picks from `min` - 1 to `max` - 1 fighters. */
  getListByRandomCount(list: Fighters, min: number, max: number): RoleInfo[] {
    const count = min - 1 + Math.min(this.sceneInfo.randomIndex(max - min + 1), list.length - 1)
    return list.length <= count ? [...list] : this.getRandomObjFunc(list, count)
  }

  /** Mode 0: fear is at least `limit`, else at most. Count mode 1: exactly `exact` such fighters, 2: any other number. */
  getListRandomByFear(list: Fighters, mode: number, limit: number, countMode: number, exact: number, max: number): RoleInfo[] {
    const fit = list.filter(fighter => !fighter.isElf && (mode === 0 ? fighter.getFear() >= limit : fighter.getFear() <= limit))
    if ((countMode === 1 && fit.length !== exact) || (countMode === 2 && fit.length === exact)) return []
    return fit.length <= max ? fit : this.getRandomObjFunc(fit, max)
  }

  // Filters and relations

  filterListByObjId(list: Fighters, id: number): RoleInfo[] {
    return list.filter(fighter => fighter.objId !== id)
  }

  getAllSelListAndBoss(list: Fighters, boss: boolean): RoleInfo[] {
    return list.filter(fighter => !fighter.isElf && isBoss(fighter) === boss)
  }

  getNoControlList(list: Fighters): RoleInfo[] {
    return list.filter(fighter => !fighter.isElf && !fighter.buffInfo.getIsAntiSwim())
  }

  getObjHasBuffByReleaser(list: Fighters, releaser: RoleInfo, buffGroup: number, max: number): RoleInfo[] {
    return list.filter(fighter => fighter.buffInfo.getBuffByGroupId(buffGroup, releaser.objId)).slice(0, max)
  }

  getAllCallMonsterByInfo(list: Fighters, caller: RoleInfo): RoleInfo[] {
    return list.filter(fighter => fighter.callerId === caller.objId)
  }

  getSelfCallObjById(list: Fighters, _chooser: RoleInfo, templateId: number): RoleInfo[] {
    return list.filter(fighter => fighter.isSelfTemp(templateId))
  }

  /** The target at which a summon of the list was called. */
  getCallerByTargetList(list: Fighters, summon: RoleInfo): RoleInfo[] {
    const target = summon.isCallMonster && list.includes(summon) && this.sceneInfo.getAttackableInfo(summon.callerByTargetId)
    return target && !target.getIsDead() ? [target] : []
  }

  /** The ids of the front row, when it holds exactly `count` fighters. */
  getFrontLiveCountList(list: Fighters, count: number): number[] {
    const front = frontRow(list)
    return front.length === count ? front.map(fighter => fighter.objId) : []
  }

  /** While the front row holds fewer than two: the ids of the fighters with the least and the most HP. */
  getNoTwoFrontLiveList(chooser: RoleInfo, list: Fighters, minCount: number): number[] {
    if (frontRow(list).length >= 2) return []
    const fit = list.filter(fighter => !fighter.isCallMonster && isSelectableBy(fighter, chooser))
    const sorted = this.getLeasetHpValueList(fit, fit.length)
    return sorted.length < Math.max(minCount, 1) ? [] : [sorted[0].objId, sorted[sorted.length - 1].objId]
  }

  /** The nearest fighter whose HP, in ten-thousandths, is at most the base plus an amount for each level of a special state. */
  getCanKillObject(
    list: Fighters,
    chooser: RoleInfo,
    base: number,
    state: number,
    perLevel: number,
    buffGroup: number,
    boss: boolean,
  ): RoleInfo[] {
    const isWeak = (fighter: RoleInfo) => fighter.getHpRate() <= base + fighter.buffInfo.getTotalStateLv(state) * perLevel
    const victim = nearestOf(
      list,
      chooser,
      fighter => isBoss(fighter) === boss && !hasBuff(fighter, buffGroup) && isWeak(fighter),
    )
    return victim ? [victim] : []
  }
}

const frontRow = (list: Fighters) => list.filter(fighter => !fighter.isElf && fighter.place <= LAST_FRONT_PLACE)
