import { bool, int8, int32, string } from '#core/binary/layout'
import { dataHub } from '#hubs'
import { idOf, numberRows, numbers, texts } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const key = {
  id: int32,
  /** A hero that players can collect. */
  isBagShow: bool,
  /** The item of the hero's fragments. */
  itemId: idOf('itemtemplateList'),
}

const detail = {
  figureId: idOf('figureTemplateList'),
  skillList: numberRows(),
  /** Skills of the skill cells, with the second value of a cell. */
  showSkillList: numberRows(),
  propertys: numberRows('propertyTemplateList'),
  iconName: string,
  iconSheetName: string,
  bookName: string,
  bookPath: string,
  isBookShow: bool,
  name: string,
  /** Fragments that make the hero. */
  composeNum: int32,
  career: int8,
  quality: int8,
  /** Effects to load before its first fight. */
  usedEffectList: numbers(',', 'figureTemplateList'),
  isBoss: bool,
  magPhyType: int8,
  callEffectList: numberRows(),
  /** For some heads, the first entry is the sheet of `iconName`. */
  tabIcon: texts(),
  /** For a skin: the hero that it belongs to. */
  firstRoleId: int32,
  link_type: int8,
  /** The first day of the server on which it may be seen. */
  openDays: int32,
}

/** A hero, a monster or a boss. */
export class RoleTemplateInfo extends rowOf(key, detail, {
  isBagShow: false,
  isBookShow: false,
  name: '',
  composeNum: 0,
  career: 0,
  quality: 0,
  itemId: 0,
  firstRoleId: 0,
  usedEffectList: [],
  openDays: 1,
}) {
  /** Whether the role has a golden frame. */
  getShowJin(): boolean {
    return this.quality > 5
  }

  canShow(): boolean {
    return dataHub.serverOpenDay >= this.openDays
  }
}

export class RoleTemplateList extends listOf(RoleTemplateInfo) {
  private readonly collectible = this.groupBy(row => Number(row.isBagShow))

  override getInfo(id: number): RoleTemplateInfo | null {
    return this.detailed(id)
  }

  /** Ids of all heroes that players can collect. */
  getBagList(): number[] {
    return (this.collectible.get(1) ?? []).map(row => row.id)
  }
}
