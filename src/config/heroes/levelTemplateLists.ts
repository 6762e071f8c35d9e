import { getOrMake } from '#core/maps'
import { setFields } from '#core/record'
import { configHub } from '#hubs'
import { PropertyId } from '../properties/propertyId.table'
import type { PropertyItem } from '../properties/propertyItem'
import { PropertyType } from '../properties/propertyType'
import { TemplateInfo } from '../templates/templateInfo'
import { TemplateList } from '../templates/templateList'

// Rows that no table holds: they follow from the define table and are made on their first request.

const items = (rows: readonly (readonly number[])[]) => PropertyType.changeNumArrayToPropertyList(rows)

/** Levels that the player must be able to afford before a dot calls him to raise them. */
export const LEVELS_FOR_DOT = 10

/** What a level costs a hero or the leader. */
export type LevelPrices = { getInfo(level: number): { needGold: number } }

/** The copper for the next `count` levels. An awakened leader pays more for himself and his heroes. */
export function copperFor(prices: LevelPrices, level: number, count: number, isAwakened = false): number {
  let copper = 0
  for (let i = 0; i < count; i++) copper += prices.getInfo(level + i).needGold
  return isAwakened ? Math.ceil(copper * configHub.conditionTemplateList.getLeadAwakenProportion()) : copper
}

/** What the leader's rise from this level to the next costs, and what the level gives. */
class LeadLevelTemplateInfo extends TemplateInfo {
  needGold = 0
  leadProperty: number[][] = []
  /** Given to every hero. */
  roleProperty: number[][] = []
  private leadItems?: PropertyItem[]
  private roleItems?: PropertyItem[]

  getLeadPropertys(): PropertyItem[] {
    this.leadItems ??= items(this.leadProperty)
    return this.leadItems
  }

  getAddRolePropertys(): PropertyItem[] {
    this.roleItems ??= items(this.roleProperty)
    return this.roleItems
  }
}

export class LeadLevelTemplateList extends TemplateList<LeadLevelTemplateInfo> {
  constructor() {
    super(LeadLevelTemplateInfo)
  }

  override getInfo(level: number): LeadLevelTemplateInfo {
    return getOrMake(this.rows, level, () => {
      const { conditionTemplateList: define } = configHub
      return setFields(this.createInfo(), {
        id: level,
        needGold: define.getRoleUpgradeCostGold(level),
        leadProperty: [[PropertyId.leaderHurt, define.getRoleUpgradeHurt(level)]],
        roleProperty: PropertyType.getGongFangXueIdList().map(id => [id, define.getRoleUpgradeRoleProps(level, id)]),
      })
    })
  }
}

/** What a hero's rise from this level to the next costs. */
class HeroLevelTemplateInfo extends TemplateInfo {
  needGold = 0
}

export class HeroLevelTemplateList extends TemplateList<HeroLevelTemplateInfo> {
  constructor() {
    super(HeroLevelTemplateInfo)
  }

  override getInfo(level: number): HeroLevelTemplateInfo {
    return getOrMake(this.rows, level, () => {
      const { conditionTemplateList: define } = configHub
      const needGold = define.getHeroUpgradeCostGold(level) - define.getHeroUpgradeCostGold(level - 1)
      return setFields(this.createInfo(), { id: level, needGold })
    })
  }

  getMaxLevelNum(): number {
    return configHub.stageTemplateList.getLeadMaxLv()
  }
}

/** Attack, defence and hp that heroes of a career get from a stage. */
class HeroPropTemplateInfo extends TemplateInfo {
  career = 0
  /** 1 by stage, 2 by level. */
  type = 0
  /** The stage or level. */
  level = 0
  property: number[][] = []
  private items?: PropertyItem[]

  getPropertys(): PropertyItem[] {
    this.items ??= items(this.property)
    return this.items
  }
}

const BY_STAGE = 1
const BY_LEVEL = 2

export class HeroPropTemplateList extends TemplateList<HeroPropTemplateInfo> {
  constructor() {
    super(HeroPropTemplateInfo)
  }

  /** The level is ignored. */
  getTemplateByStage(career: number, stage: number, _level?: number): HeroPropTemplateInfo | null {
    const { stageTemplateList } = configHub
    const row = stageTemplateList.getTemp(stageTemplateList.Type_Hero, stage)
    return row && this.row(career, BY_STAGE, stage, row.roleFight)
  }

  getTemplateByLevel(career: number, level: number): HeroPropTemplateInfo {
    return this.row(career, BY_LEVEL, level, 0)
  }

  private row(career: number, type: number, level: number, fight: number): HeroPropTemplateInfo {
    return getOrMake(this.rows, career * 10_000_000 + type * 1_000_000 + level, () => {
      const shares = configHub.conditionTemplateList.getHeroPropCovertParams(career)
      const property = [
        [PropertyId.attack, convert(fight, PropertyId.attack, shares?.atkValue)],
        [PropertyId.defence, convert(fight, PropertyId.defence, shares?.defValue)],
        [PropertyId.hp, convert(fight, PropertyId.hp, shares?.hpValue)],
      ]
      return setFields(this.createInfo(), { career, type, level, property })
    })
  }
}

/** The amount of a property that makes up its share of a fight value. */
function convert(fight: number, propertyId: number, share = 0): number {
  const score = configHub.propertyTemplateList.getInfo(propertyId)?.score
  return score ? Math.ceil((fight * share) / Math.round(score * 10000)) : 0
}
