import { SceneConst as S } from '#config/battle/sceneConst.table'
import { ConditionType } from '#config/defines/conditionType.table'
import { EventType as E } from '#config/eventType.table'
import { RoleType } from '#config/heroes/roleType'
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import type { Point2 } from '#core/math/geometry'
import { configHub } from '#hubs'
import { isLeader } from '../fighter/kinds'
import type { EffectEntry } from '../fighter/propertyData'
import { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'
import { applyCallEffects } from './callEffects'
import { FighterLists } from './fighterLists'
import type { Fighters } from './fighterPicks'
import { FIELD_PLACES, type FighterRecord } from './fighterRecord'
import { LifeSweep } from './lifeSweep'
import { ELF_ENEMY_ID, ELF_MY_ID, LeaderObjId } from './objectIds'
import { ObjectPool } from './objectPool'
import { Side } from './sides'

type Rows = readonly (readonly number[])[]

const slotsOf = (key: number): Point2[] =>
  configHub.conditionTemplateList.getValueList2(key).map(([x, z]) => ({ x: x / UNIT, y: z / UNIT }))

/** What a new fighter is made from. Where nothing is said it is 0 or empty. */
interface FighterSetup {
  readonly id: number
  readonly templateId: number
  readonly isEnemy: boolean
  readonly stage?: number
  readonly star?: number
  readonly place?: number
  readonly fight?: number
  readonly properties?: readonly PropertyItem[]
  readonly skills?: readonly number[]
  readonly shapeId?: number
}

interface SummonSetup {
  readonly templateId: number
  readonly properties: readonly PropertyItem[]
  readonly position: Point2
  /** The target at which it is called. */
  readonly targetId?: number
  /** Milliseconds; 0 has no end. */
  readonly life?: number
}

/** The fighters of a scene: makes, holds and pools them. Fires `Battle_Obj_Add` and `Battle_Obj_Remove`. */
export class SceneObjList extends FighterLists {
  /** The id of the next fighter. */
  objId = 1
  /** The leader is in none of the lists. */
  leader: RoleInfo | null = null
  readonly pool = new ObjectPool(() => new RoleInfo(this.sceneInfo))
  /** The slots of places 1 to 5 in the gate scene, and those of the two sides in other fights. */
  readonly selfPosList = slotsOf(ConditionType.GateSelfTeamPos)
  readonly battleSelfPosList = slotsOf(ConditionType.SelfBattleTeamPos)
  readonly battleEnemyPosList = slotsOf(ConditionType.EnemyBattleTeamPos)

  private readonly byId = new Map<number, RoleInfo>()
  private reserves: RoleInfo[] = []
  private timedSummons: Fighters = []
  private readonly sweep = new LifeSweep()

  // Creation

  /** Sets a fighter up at full HP. Its position, its entry into a list and its start are left to the caller. */
  createOneObj(setup: FighterSetup): RoleInfo {
    const {
      id,
      templateId,
      isEnemy,
      stage = 0,
      star = 0,
      place = 0,
      fight = 0,
      properties = [],
      skills = [],
      shapeId = 0,
    } = setup
    const fighter = this.getObj(id) ?? this.pool.getFromPool()
    fighter.objId = id
    fighter.objType = id === LeaderObjId ? S.LEADER_TYPE : S.OBJ_TYPE
    if (id !== LeaderObjId) this.countId()
    fighter.setTemplate(templateId, stage, star, shapeId)
    fighter.setPlace(place)
    fighter.setIsEnemy(isEnemy)
    fighter.setPropertys(fight, properties)
    fighter.setOtherSkills(skills)
    fighter.setPassiveSkill()
    const { hp } = fighter.getPropertys()
    fighter.setHp(hp, hp)
    return fighter
  }

  /** A fighter from a record, under the next id. */
  createHero({ skinId, ...record }: FighterRecord, isEnemy: boolean): RoleInfo {
    const properties = PropertyType.changeNumArrayToPropertyList(record.properties)
    const hero = this.createOneObj({ ...record, id: this.objId, isEnemy, properties, shapeId: skinId })
    hero.startPlace = record.place
    return hero
  }

  /** The player's line-up in the gate scene, left of the field and in reserve. Answers its power. */
  createSelfList(lineup: readonly FighterRecord[], extraProperties: readonly EffectEntry[] | null = null): number {
    this.clearVideoYubeiList()
    let total = 0
    for (const record of [...lineup].sort((a, b) => a.place - b.place)) {
      const hero = this.createHero(record, Side.own)
      hero.getPropertys().processBuffOrSkillData(extraProperties)
      total += record.fight
      if (record.place > FIELD_PLACES) {
        this.reserves.push(hero)
        continue
      }
      this.placeBeforeSlot(hero)
      this.addObj(hero)
      hero.setCreateTime()
    }
    return total
  }

  /** The showcase hero of the guide. The first row is role, stage, star and anger; the others are its properties. */
  createRechargeHero([[templateId, stage, star, anger], ...properties]: Rows): void {
    const hero = this.createHero({ templateId, stage, star, place: 1, fight: 0, properties }, Side.own)
    this.placeBeforeSlot(hero)
    hero.setAngerUpdate(anger)
    this.addObj(hero)
  }

  /** The unseen fighter that uses the skills of a side's elves. */
  createElfList(elfIds: readonly number[] | null, isEnemy = false): RoleInfo | null {
    if (!elfIds?.length) return null
    const carrier = this.createOneObj({ id: isEnemy ? ELF_ENEMY_ID : ELF_MY_ID, templateId: RoleType.Elf_Scene_RoleId, isEnemy })
    carrier.parseElfSkillId(elfIds)
    carrier.setBloodBarVisible(false)
    this.addObj(carrier)
    carrier.setCreateTime()
    return carrier
  }

  /** A wave, right of the field. An entry is monster id, walk delay, and x and z in hundredths. */
  createGateEnemyList(entries: Rows, level: number): void {
    entries.forEach(([monsterId, walkDelay, x, z], index) => {
      const row = configHub.monsterTemplateList.getInfo(monsterId)
      if (!row) return
      const { roleId: templateId, stage, star } = row
      const properties = row.getPropertys(level)
      const monster = this.createOneObj({ id: this.objId, templateId, stage, star, place: index, isEnemy: true, properties })
      monster.setDialog(row.dialogId)
      monster.delayWalkTime = walkDelay
      monster.setPosition(x / UNIT + S.CREATE_OFFSET_X, z / UNIT)
      monster.angerBarVisible = false
      this.addObj(monster)
      monster.setCreateTime()
    })
  }

  /** A summon under the next id, which fights at once; null when it cannot come. */
  createMonster(caller: RoleInfo, { templateId, properties, position, targetId = 0, life = 0 }: SummonSetup): RoleInfo | null {
    const { stage, star, place, isEnemy } = caller
    const summon = this.createOneObj({ id: this.objId, templateId, stage, star, place, isEnemy, properties })
    summon.callerByTargetId = targetId
    summon.setPosition(position.x, position.y)
    if (summon.isBlank || !applyCallEffects(summon, caller)) {
      this.pool.putInPool(summon)
      return null
    }
    const now = this.sceneInfo.battleTimeSec
    summon.setCaller(caller)
    summon.bornTime = now
    if (life > 0) {
      summon.endTime = now + life
      this.sweep.start(now)
      this.timedSummons = [...this.timedSummons, summon]
    }
    this.addObj(summon)
    summon.startFight()
    return summon
  }

  // Entry and exit

  addObj(fighter: RoleInfo): void {
    if (isLeader(fighter)) this.leader = fighter
    else {
      this.byId.set(fighter.objId, fighter)
      this.updateLists()
    }
    this.event(E.Battle_Obj_Add, fighter)
  }

  /** Listeners can still read the fighter; it is pooled after the event. */
  removeObj(id: number): void {
    const fighter = this.byId.get(id)
    if (!fighter) return
    this.byId.delete(id)
    this.updateLists()
    if (fighter.endTime > 0) this.timedSummons = this.timedSummons.filter(summon => summon !== fighter)
    const { caller } = fighter
    if (caller?.followCallerMonster === fighter) caller.followCallerMonster = null
    this.event(E.Battle_Obj_Remove, id)
    this.pool.putInPool(fighter)
  }

  getObj(id: number): RoleInfo | null {
    return id === LeaderObjId ? this.leader : (this.byId.get(id) ?? null)
  }

  /** Removes the oldest fighters of a role on one side until at most `maximum` are left. */
  deleteLimitMonster(isEnemy: boolean, templateId: number, maximum: number): void {
    const ofRole = this.getSide(isEnemy).filter(fighter => fighter.isSelfTemp(templateId))
    ofRole.sort((a, b) => a.bornTime - b.bornTime)
    for (let i = 0; i < ofRole.length - maximum; i++) this.removeObj(ofRole[i].objId)
  }

  /** Removes the summons whose time is over. The code that runs the fight calls it in every tick. */
  updateLifeTime(): void {
    const { timedSummons, sweep } = this
    const now = this.sceneInfo.battleTimeSec
    if (timedSummons.length === 0) sweep.stop()
    if (!sweep.takeTurn(now)) return
    for (let i = timedSummons.length - 1; i >= 0; i--) if (now >= timedSummons[i].endTime) this.removeObj(timedSummons[i].objId)
  }

  /** Removes all fighters without events. The reserves stay. */
  clearAll(): void {
    if (this.leader) this.pool.putInPool(this.leader)
    this.leader = null
    for (const fighter of this.all) this.pool.putInPool(fighter)
    this.byId.clear()
    this.updateLists()
    this.timedSummons = []
    this.sweep.stop()
    this.sceneInfo.skillMoves.clearAll()
    this.objId = 1
  }

  // Reserves

  /** Takes the side's first reserve off the list. */
  getYubeiObj(isEnemy = false): RoleInfo | null {
    return this.takeReserve(this.reserves.findIndex(reserve => reserve.isEnemy === isEnemy))
  }

  hasYubeiObj(isEnemy = false): boolean {
    return this.reserves.some(reserve => reserve.isEnemy === isEnemy)
  }

  setVideoYubeiObj(fighter: RoleInfo): void {
    this.reserves.push(fighter)
  }

  getVideoYubeiObj(id: number): RoleInfo | null {
    return this.takeReserve(this.reserves.findLastIndex(reserve => reserve.objId === id))
  }

  /** A fighter on the field or in reserve. */
  getVideoObj(id: number): RoleInfo | null {
    return this.byId.get(id) ?? this.reserves.find(reserve => reserve.objId === id) ?? null
  }

  clearVideoYubeiList(): void {
    for (const reserve of this.reserves) this.pool.putInPool(reserve)
    this.reserves = []
  }

  private takeReserve(index: number): RoleInfo | null {
    return index < 0 ? null : this.reserves.splice(index, 1)[0]
  }

  /** Skips the fixed ids of `objectIds.ts`, which a fight with many summons could reach. */
  private countId(): void {
    do this.objId++
    while (this.objId === ELF_MY_ID || this.objId === ELF_ENEMY_ID || this.objId === LeaderObjId)
  }

  private placeBeforeSlot(hero: RoleInfo): void {
    const slot = this.selfPosList[hero.place - 1]
    hero.setPosition(slot.x - S.CREATE_OFFSET_X, slot.y)
  }

  private updateLists(): void {
    this.all = [...this.byId.values()]
    this.ownSide = this.all.filter(fighter => !fighter.isEnemy)
    this.enemies = this.all.filter(fighter => fighter.isEnemy)
  }
}
