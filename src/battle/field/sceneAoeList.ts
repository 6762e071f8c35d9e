import type { AoeTemplateInfo } from '#config/battle/aoeTemplateList'
import { BIRTH_VALUES, BirthMode } from '#config/battle/birthModes.table'
import { type RulesFor, ruleRunner } from '#config/battle/namedValues'
import { EventType as E } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { Point2 } from '#core/math/geometry'
import { configHub } from '#hubs'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import { UNIT } from '../shares'
import { AoeInfo } from './aoeInfo'
import { groundOf } from './fighterAreas'
import { LifeSweep } from './lifeSweep'
import { FIRST_AOE_ID } from './objectIds'
import { ObjectPool } from './objectPool'

/** The modes with one place for each call. */
const BIRTH_PLACES: RulesFor<
  Omit<typeof BIRTH_VALUES, typeof BirthMode.atTargets>,
  [caller: RoleInfo, followTarget: RoleInfo | null],
  Point2 | null
> = {
  [BirthMode.atCaller]: (_, caller) => groundOf(caller),
  [BirthMode.at]: ({ x, z }) => ({ x: x / UNIT, y: z / UNIT }),
  [BirthMode.besideCaller]: (_, caller) => groundOf(caller),
  [BirthMode.following]: (_values, _caller, followTarget) => followTarget && groundOf(followTarget),
  [BirthMode.inCrowd]({ radius }, caller) {
    const list = caller.sceneInfo.sceneObjList
    return list.getMostCrowdedEnemyPoint(list.getEnemyList(caller, { summons: true }), radius / UNIT) ?? groundOf(caller)
  },
  [BirthMode.oneOf]({ points }, caller) {
    if (points.length < 2) return null
    const at = caller.sceneInfo.randomIndex(points.length >> 1) * 2
    return { x: points[at] / UNIT, y: points[at + 1] / UNIT }
  },
}

const placeOf = ruleRunner(BIRTH_VALUES, BIRTH_PLACES)

/** The area objects of a scene. Fires `Battle_Aoe_Add` and `Battle_Aoe_Remove`. */
export class SceneAoeList extends EventDispatcherBase {
  readonly pool = new ObjectPool(() => new AoeInfo(this.sceneInfo))
  private readonly byId = new Map<number, AoeInfo>()
  private nextId = FIRST_AOE_ID
  private readonly sweep = new LifeSweep()

  constructor(private readonly sceneInfo: SceneInfo) {
    super()
  }

  /** Places area objects as their row says, and answers the last one. */
  callAoeByOutside(
    caller: RoleInfo | null,
    targets: readonly RoleInfo[] | null,
    templateId: number,
    followTarget: RoleInfo | null = null,
  ): AoeInfo | null {
    const row = configHub.aoeTemplateList.getInfo(templateId)
    // An object ends with its caller's death, so one that a bullet calls afterwards would never end.
    if (!row || !caller || caller.getIsDead()) return null
    const mode = row.bornParam[0]
    if (mode !== BirthMode.atTargets) {
      const place = placeOf(row.bornParam, caller, followTarget)
      return place ? this.createAoe(caller, this.nextId, row, place, mode === BirthMode.following ? followTarget : null) : null
    }
    let last: AoeInfo | null = null
    for (const target of targets ?? []) {
      last = this.createAoe(caller, this.nextId, row, groundOf(target))
      if (last) last.mainTargetId = target.objId
    }
    return last
  }

  createAoe(
    caller: RoleInfo | null,
    id: number,
    row: AoeTemplateInfo | null,
    position: Point2,
    followTarget: RoleInfo | null = null,
  ): AoeInfo | null {
    if (!row || !caller) return null
    const aoe = this.pool.getFromPool()
    aoe.objId = id
    aoe.setAoeTemplate(row)
    aoe.setCaller(caller)
    aoe.setPosition(position.x, position.y)
    aoe.fight = caller.fight
    aoe.setFollower(followTarget)
    this.nextId++
    this.addAoe(aoe)
    return aoe
  }

  addAoe(aoe: AoeInfo): void {
    this.byId.set(aoe.objId, aoe)
    this.event(E.Battle_Aoe_Add, aoe)
    this.sweep.start(this.sceneInfo.battleTimeSec)
  }

  removeAoe(id: number): void {
    const aoe = this.byId.get(id)
    if (!aoe) return
    const { caller, endToAddHpByAoe } = aoe
    aoe.endToAddHpByAoe = 0
    if (endToAddHpByAoe !== 0 && caller) {
      caller.changeHp(Math.abs(endToAddHpByAoe), caller)
    }
    // The heal may have set off a rule that removed it.
    if (!this.byId.delete(id)) return
    this.event(E.Battle_Aoe_Remove, id)
    this.pool.putInPool(aoe)
  }

  getAoe(id: number): AoeInfo | null {
    return this.byId.get(id) ?? null
  }

  getAoeByOwner(templateId: number, callerId: number): AoeInfo | null {
    for (const aoe of this.byId.values()) if (aoe.templateId === templateId && aoe.callerId === callerId) return aoe
    return null
  }

  /** Removes the area objects whose time is over. The code that runs the fight calls it in every tick. */
  updateLifeTime(): void {
    const now = this.sceneInfo.battleTimeSec
    if (!this.sweep.takeTurn(now) || this.byId.size === 0) return
    for (const aoe of this.byId.values()) if (aoe.endTime !== 0 && now >= aoe.endTime) this.removeAoe(aoe.objId)
  }

  /** Removes all area objects, without events and end heals. */
  clearAll(): void {
    this.sweep.stop()
    for (const aoe of this.byId.values()) this.pool.putInPool(aoe)
    this.byId.clear()
    this.nextId = FIRST_AOE_ID
  }
}
