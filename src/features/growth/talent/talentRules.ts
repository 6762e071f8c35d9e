import { UIConst } from '#config/panels/uiConst'
import { PropertyType } from '#config/properties/propertyType'
import { configHub } from '#hubs'
import type { TalentTemplateInfo } from './talentTemplateList'
import type { TalentTuPoTemplateInfo } from './talentTuPoTemplateList'

const GAIN_COLOR = '#00ab44'
/** The used slots, by the number of nodes in a row. */
const SLOTS: readonly (readonly number[])[] = [[], [3], [2, 4], [1, 3, 5], [2, 3, 4, 5], [1, 2, 3, 4, 5]]
const LINE_WIDTH = 11
const LINE_GAP = 92

/** The slots, from 1 to 5, that a row with `count` nodes uses. */
export const slotsOf = (count: number): readonly number[] => SLOTS[count] ?? SLOTS[5]

/** Width of the bar that joins two rows; 0 if their lines are straight. */
export function barWidth(upperCount: number, lowerCount: number): number {
  if (upperCount === lowerCount) return 0
  const span = Math.max(...[upperCount, lowerCount].map(slotsOf).map(slots => slots.at(-1)! - slots[0] + 1))
  return LINE_WIDTH * span + LINE_GAP * (span - 1)
}

/** The groups of each row, from the top. This also sorts the table's own list, by its ids as text. */
export function treeRows(roleId: number): number[][] {
  const { talentTemplateList } = configHub
  const layers: number[][] = []
  for (const groupId of talentTemplateList.getRoleGroupIdList(roleId).sort()) {
    const { showLayer } = talentTemplateList.getTmpByGroupIdLevel(groupId, 1)!
    layers[showLayer] ??= []
    layers[showLayer].push(groupId)
  }
  return layers.filter(Boolean).reverse()
}

const skillText = (row: TalentTemplateInfo): string =>
  configHub.skillTemplateList.getSkill(Math.floor(row.passSkillIds[0] / 100))?.description ?? ''

/** The effect of a node, as rich text. */
export function effectText(current: TalentTemplateInfo, next: TalentTemplateInfo | null, withGains: boolean): string {
  if (current.passSkillIds.length > 0) return skillText(current)
  const row = next ?? current
  if (row.propList.length === 0) return skillText(row)
  if (!next) return current.propList.map(property => property.getName() + property.getValueStr()).join('\n')
  const lines = next.propList.map((coming, i) => {
    const { id, proValue } = current.propList[i] ?? { id: coming.id, proValue: 0 }
    const shown = (value: number) => PropertyType.createPropertyItem(id, value).getValueStr()
    const gain = withGains ? UIConst.getColorString(`(+${shown(coming.proValue - proValue)})`, GAIN_COLOR) : ''
    return `${coming.getName()}+${shown(proValue)}${gain}`
  })
  return lines.join('\n')
}

/** Index of the last break-through step, which is drawn in the large slot. */
export const LAST_STEP = 3

export function stepsOf(roleId: number): TalentTuPoTemplateInfo[] {
  const { talentTuPoTemplateList } = configHub
  const ids = talentTuPoTemplateList.getRoleGroupTempList(roleId).slice(0, LAST_STEP + 1)
  return ids.flatMap(id => talentTuPoTemplateList.getItem(id) ?? [])
}
