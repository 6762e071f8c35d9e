import { configHub } from '../../hubs'
import { PropertyId } from '../propertyId.table'
import type { PropertyItem } from '../propertyItem'
import { TemplateInfo } from '../templateInfo'
import { TemplateList } from '../templateList'

// Rows that no table holds: they follow from the define table and are made on their first request.

const items = (rows: readonly (readonly number[])[]) => configHub.propertyType.changeNumArrayToPropertyList(rows)

/** What the leader's rise from this level to the next costs, and what the level gives. */
export class LeadLevelTemplateInfo extends TemplateInfo {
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
    let row = this.rows.get(level)
    if (row) return row
    const { conditionTemplateList: define, propertyType } = configHub
    row = this.createInfo()
    row.id = level
    row.needGold = define.getRoleUpgradeCostGold(level)
    row.leadProperty = [[PropertyId.leaderHurt, define.getRoleUpgradeHurt(level)]]
    row.roleProperty = propertyType.getGongFangXueIdList().map(id => [id, define.getRoleUpgradeRoleProps(level, id)])
    this.rows.set(level, row)
    return row
  }
}

/** What a hero's rise from this level to the next costs. */
export class HeroLevelTemplateInfo extends TemplateInfo {
  needGold = 0
}

export class HeroLevelTemplateList extends TemplateList<HeroLevelTemplateInfo> {
  constructor() {
    super(HeroLevelTemplateInfo)
  }

  override getInfo(level: number): HeroLevelTemplateInfo {
    let row = this.rows.get(level)
    if (row) return row
    const { conditionTemplateList: define } = configHub
    row = this.createInfo()
    row.id = level
    row.needGold = define.getHeroUpgradeCostGold(level) - define.getHeroUpgradeCostGold(level - 1)
    this.rows.set(level, row)
    return row
  }

  getMaxLevelNum(): number {
    return configHub.stageTemplateList.getLeadMaxLv()
  }
}

/** Attack, defence and hp that heroes of a career get from a stage. */
export class HeroPropTemplateInfo extends TemplateInfo {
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

  /** The level plays no part. */
  getTemplateByStage(career: number, stage: number, _level?: number): HeroPropTemplateInfo | null {
    const { stageTemplateList } = configHub
    const row = stageTemplateList.getTemp(stageTemplateList.Type_Hero, stage)
    return row && this.row(career, BY_STAGE, stage, row.roleFight)
  }

  getTemplateByLevel(career: number, level: number): HeroPropTemplateInfo {
    return this.row(career, BY_LEVEL, level, 0)
  }

  private row(career: number, type: number, level: number, fight: number): HeroPropTemplateInfo {
    const key = career * 10_000_000 + type * 1_000_000 + level
    let row = this.rows.get(key)
    if (row) return row
    const shares = configHub.conditionTemplateList.getHeroPropCovertParams(career)
    row = this.createInfo()
    Object.assign(row, { career, type, level })
    row.property = [
      [PropertyId.attack, convert(fight, PropertyId.attack, shares?.atkValue)],
      [PropertyId.defence, convert(fight, PropertyId.defence, shares?.defValue)],
      [PropertyId.hp, convert(fight, PropertyId.hp, shares?.hpValue)],
    ]
    this.rows.set(key, row)
    return row
  }
}

/** So much of a property as makes up its share of a fight value. */
function convert(fight: number, propertyId: number, share = 0): number {
  const score = configHub.propertyTemplateList.getInfo(propertyId)?.score
  return score ? Math.ceil((fight * share) / Math.round(score * 10000)) : 0
}
