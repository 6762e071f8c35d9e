import { BattleObserver } from '#battle/battleObserver'
import { type BattleSettings, GATE_BATTLE } from '#battle/battleSettings'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import { SceneInfo } from '#battle/sceneInfo'
import { AoeTemplateInfo } from '#config/battle/aoeTemplateList'
import { BuffStateTemplateInfo } from '#config/battle/buffStateTemplateList'
import { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import { skillLevelFields } from '#config/battle/skillLevelInfo'
import { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { RoleType } from '#config/heroes/roleType'
import { PropertyId } from '#config/properties/propertyId.table'
import type { RowClass, StoredRow } from '#config/templates/templateInfo'
import conditionTemplateList from '#content/tables/defines/defines.table'
import propertyTemplateList from '#content/tables/defines/properties.table'
import { ByteBuffer } from '#core/binary/byteBuffer'
import { record, type Values } from '#core/binary/layout'
import type { EventDispatcherBase } from '#core/eventDispatcherBase'
import { rows, testHubs } from './testHubs'

type Rows<R extends RowClass> = Partial<StoredRow<R>>[]
type Level = Partial<Values<typeof skillLevelFields>>

/** A role without skills that every test battle has. */
export const PLAIN_ROLE = 1

/** A skill row. Its levels count from 1 and have one phase, unless they say otherwise. */
export function skillRow(id: number, levels: Level | Level[], more: Rows<typeof SkillTemplateInfo>[0] = {}) {
  const blank = record(skillLevelFields).read(new ByteBuffer(new Uint8Array(200)))
  return { id, skillList: [levels].flat().map((level, i) => ({ ...blank, level: i + 1, attackTimes: 1, ...level })), ...more }
}

export const idsOf = (fighters: readonly RoleInfo[]): number[] => fighters.map(fighter => fighter.objId)

/** Records the payloads of an event from now on. */
export function heard(source: EventDispatcherBase, event: string): unknown[] {
  const payloads: unknown[] = []
  source.on(event, payloads, payload => payloads.push(payload))
  return payloads
}

export interface TestBattleOptions {
  settings?: BattleSettings
  roles?: Rows<typeof RoleTemplateInfo>
  skills?: Rows<typeof SkillTemplateInfo>
  buffs?: Rows<typeof BuffTemplateInfo>
  buffStates?: Rows<typeof BuffStateTemplateInfo>
  aoes?: Rows<typeof AoeTemplateInfo>
  tables?: Parameters<typeof testHubs>[0]
  /** Publishes hubs with the tables, by default `testHubs`. */
  openHubs?: (tables: Parameters<typeof testHubs>[0]) => void
}

/** Properties are raw values: percentages are in ten-thousandths. The default of attack and HP is 1000. */
export interface TestFighter extends Partial<Record<keyof typeof PropertyId, number>> {
  role?: number
  isEnemy?: boolean
  x?: number
  z?: number
  place?: number
  stage?: number
  star?: number
  fight?: number
  /** For each skill: its template times 100 plus its level. */
  skills?: number[]
}

/** A battle field with invented rows, and the sample properties and defines. Fighters do nothing until `startFight`. */
export function testBattle({
  settings = GATE_BATTLE,
  roles = [],
  skills = [],
  buffs = [],
  buffStates = [],
  aoes = [],
  tables,
  openHubs = testHubs,
}: TestBattleOptions = {}) {
  openHubs({
    propertyTemplateList,
    conditionTemplateList,
    roleTemplateList: rows(RoleTemplateInfo, { id: PLAIN_ROLE }, { id: RoleType.Elf_Scene_RoleId }, ...roles),
    skillTemplateList: rows(SkillTemplateInfo, ...skills),
    buffTemplateList: rows(BuffTemplateInfo, ...buffs),
    buffStateTemplateList: rows(BuffStateTemplateInfo, ...buffStates),
    aoeTemplateList: rows(AoeTemplateInfo, ...aoes),
    ...tables,
  })
  const scene = new SceneInfo(settings, 1)
  const list = scene.sceneObjList
  const seen: [deed: string, ...args: unknown[]][] = []
  scene.observer = new Proxy(new BattleObserver(), {
    get:
      (_observer, deed: string) =>
      (...args: unknown[]) =>
        seen.push([deed, ...args]),
  })
  const rolls: number[] = []
  const seededRandom = scene.random
  scene.random = () => rolls.shift() ?? seededRandom()
  scene.buffController.start()

  return {
    scene,
    list,
    /** The arguments of all calls of one observer method. */
    seen: <K extends keyof BattleObserver>(deed: K) =>
      seen.filter(([name]) => name === deed).map(([, ...args]) => args as Parameters<BattleObserver[K]>),
    /** Sets the next random numbers. After them, seeded ones follow. */
    roll(...numbers: number[]): void {
      rolls.splice(0, rolls.length, ...numbers)
    },
    /** Puts a fighter on the field. */
    add({
      role = PLAIN_ROLE,
      isEnemy = false,
      x = 0,
      z = 0,
      place = 1,
      stage = 0,
      star = 0,
      fight = 1,
      skills,
      ...values
    }: TestFighter = {}): RoleInfo {
      const properties = Object.entries({ attack: 1000, hp: 1000, ...values }).map(([name, value]) => [
        PropertyId[name as keyof typeof PropertyId],
        value,
      ])
      const fighter = list.createHero({ templateId: role, place, stage, star, fight, properties, skills }, isEnemy)
      fighter.setPosition(x, z)
      list.addObj(fighter)
      return fighter
    },
    /** Lets exactly `time` milliseconds pass, in frames. */
    run(time: number, frameTime = 10, battleSpeed = 1): void {
      for (let left = time; left > 0; left -= frameTime) {
        scene.step(Math.min(frameTime, left), battleSpeed)
        list.updateLifeTime()
        scene.sceneAoeList.updateLifeTime()
      }
    },
  }
}
