import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import type { FighterRecord } from '../field/fighterRecord'
import { LeaderObjId } from '../field/objectIds'
import { Side } from '../field/sides'
import type { EffectEntry } from '../fighter/propertyData'
import type { SceneInfo } from '../sceneInfo'
import type { LeaderData } from './leaderData'

interface LeaderRecord {
  /** 1 or 2. */
  readonly sex: number
  readonly stage: number
  readonly fight: number
  readonly properties: readonly PropertyItem[]
  /** Figure ids. */
  readonly shapeId?: number
  readonly bulletId?: number
  readonly wingId?: number
  readonly horseId?: number
}

/** The player's side of a chapter, as plain data. */
export interface StageTeam {
  readonly leader: LeaderRecord
  readonly heroes: readonly FighterRecord[]
  /** Elf ids in battle order. */
  readonly elves?: readonly number[]
  /** The running food: skills for the leader, properties for the heroes. */
  readonly food?: { readonly skillList: readonly number[]; readonly addProperty: readonly EffectEntry[] } | null
  /** Fights in place of the heroes; see `createRechargeHero`. */
  readonly rechargeHero?: readonly (readonly number[])[] | null
}

/** With this star a fighter has none of its role's skills. */
const NO_SKILLS = -1
const LEADER_PLACE = -1

/** Builds leader, heroes and elves left of the field. Returns the power of the line-up. */
export function createSelfTeamList(scene: SceneInfo, team: StageTeam, data: LeaderData, currentGateId: number): number {
  const list = scene.sceneObjList
  const { sex, stage, fight, properties, shapeId, bulletId = 0, wingId = 0, horseId = 0 } = team.leader
  const isGuided = currentGateId < data.guidedGates
  const food = isGuided ? null : team.food
  const star = team.food || scene.isTesting ? NO_SKILLS : 0
  scene.userSex = sex

  const leader = list.createOneObj({
    id: LeaderObjId,
    templateId: data.roleIds[sex - 1],
    stage,
    star,
    place: LEADER_PLACE,
    isEnemy: Side.own,
    fight,
    properties,
    shapeId,
  })
  if (isGuided && !scene.isTesting) leader.setLeaderSkillState(data.tapSkillId)
  if (food) leader.setLeaderUsePropSkill(food.skillList)
  const place = data.placeAt(currentGateId)
  leader.setPosition(place.x - S.CREATE_OFFSET_X, place.y)
  leader.setBloodBarVisible(false)
  leader.angerBarVisible = false
  leader.setShapeBullet(bulletId, wingId)
  leader.horseId = horseId
  list.addObj(leader)

  let power = 0
  if (team.rechargeHero) list.createRechargeHero(team.rechargeHero)
  else power = list.createSelfList(team.heroes, food?.addProperty)
  list.createElfList(team.elves ?? null)
  return power
}
