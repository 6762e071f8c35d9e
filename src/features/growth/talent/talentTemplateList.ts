import { numberRows, numbers, propertyItems, refer, textId, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'
import { getOrMake } from '#core/maps'
import { strSplitToInt } from '#core/text/numberText'

/** All heroes use the tree of this role. */
export const TREE_ROLE = 101

const detail = {
  nameLangId: textId,
  /** Rows of other groups that must be reached first. */
  preIds: numbers('|', 'talentTemplateList'),
  /** What reaching this level costs. */
  upgradeItems: numberRows('itemtemplateList'),
  propList: propertyItems,
  /** In the table, each number is a skill group times 100 plus the skill's level. */
  passSkillIds: refer(numbers(), 'skillTemplateList', (text: string) => strSplitToInt(text).map(id => Math.floor(id / 100))),
  /** Row of the tree, counted from 1 at the bottom. */
  showLayer: int8,
  /** Sheet and picture. */
  skillIconPath: texts(','),
}

/** One level of a node of the talent tree. The levels of a node form a group. */
export class TalentTemplateInfo extends rowOf({ id: int32, roleId: int32, groupId: int32, level: int8 }, detail) {}

export class TalentTemplateList extends listOf(TalentTemplateInfo) {
  private readonly levels = new Map<number, TalentTemplateInfo>()
  private readonly groupIds = new Map<number, number[]>()

  getItem(id: number): TalentTemplateInfo | null {
    return this.detailed(id)
  }

  getTmpByGroupIdLevel(groupId: number, level: number): TalentTemplateInfo | null {
    return this.getInfo2(this.levels.get(levelKey(groupId, level)) ?? null)
  }

  getGroupIdMaxLv(groupId: number): number {
    let level = 0
    while (this.levels.has(levelKey(groupId, level + 1))) level++
    return level
  }

  /** Whether the nodes before this one are reached. A node whose own needs are not met counts as locked, whatever its level. */
  hasNeeds(groupId: number, levelOf: (groupId: number) => number): boolean {
    return (this.getTmpByGroupIdLevel(groupId, 1)?.preIds ?? []).every(id => {
      const needed = this.getItem(id)
      return !needed || (levelOf(needed.groupId) >= needed.level && this.hasNeeds(needed.groupId, levelOf))
    })
  }

  /** Returns the list itself, not a copy: the tree screen sorts it for all users. */
  getRoleGroupIdList(_roleId: number): number[] {
    return this.groupIds.get(TREE_ROLE) ?? []
  }

  hasRoleData(roleId: number): boolean {
    return this.getRoleGroupIdList(roleId).length > 0
  }

  override parseInfo1(row: TalentTemplateInfo): void {
    super.parseInfo1(row)
    this.levels.set(levelKey(row.groupId, row.level), row)
    if (row.level === 1) getOrMake(this.groupIds, row.roleId, () => []).push(row.groupId)
  }
}

const levelKey = (groupId: number, level: number) => groupId * 100 + level
