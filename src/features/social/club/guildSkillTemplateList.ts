/*
 * Describes the table of club skills, in which each row is one level of a skill group, and indexes
 * it by group with level, by group and by career. The lookups read these indexes instead of
 * searching the rows.
 */
import { numbers, propertyItems, textId } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

const detail = {
  /** Rows that must be reached before the next level. */
  preIds: numbers('|', 'guildSkillTemplateList'),
  /** Club coins needed for this level. */
  count: int32,
  /** Only the first one is shown. */
  propList: propertyItems,
  name: textId,
}

/** A club skill at one level, 0 = not learned. */
export class GuildSkillTemplateInfo extends rowOf({ id: int32, career: int8, groupId: int32, level: int8 }, detail, {
  name: 0,
}) {}

export class GuildSkillTemplateList extends listOf(GuildSkillTemplateInfo) {
  private readonly levels = this.groupBy(row => this.getMapId(row.groupId, row.level))
  private readonly byGroup = this.groupBy(row => row.groupId)
  private readonly byCareer = this.groupBy(row => row.career)

  getItem(id: number): GuildSkillTemplateInfo | null {
    return this.detailed(id)
  }

  getCareerGroupIdList(career: number): number[] {
    // Taking only the rows of level 1 lists a group once instead of once per level.
    return (this.byCareer.get(career) ?? []).filter(row => row.level === 1).map(row => row.groupId)
  }

  getTmpByGroupIdLevel(groupId: number, level: number): GuildSkillTemplateInfo | null {
    // If several rows share a group and level, the last one wins. An unknown pair gives null.
    return this.getInfo2(this.levels.get(this.getMapId(groupId, level))?.at(-1) ?? null)
  }

  getGroupIdMaxLv(groupId: number): number {
    // The leading 0 is the result for an unknown group; without it Math.max would return
    // -Infinity.
    return Math.max(0, ...(this.byGroup.get(groupId) ?? []).map(row => row.level))
  }

  getMapId(groupId: number, level: number): number {
    // Group 12 at level 3 gives 120003. Keys stay distinct as long as levels are below 10000.
    return groupId * 10000 + level
  }
}
