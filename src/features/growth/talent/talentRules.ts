import { configHub } from '#hubs'
import type { TalentTemplateInfo } from './talentTemplateList'
import type { TalentTuPoTemplateInfo } from './talentTuPoTemplateList'

const GAIN_COLOR = '#00ab44'
/** By the number of nodes in a row. */
const SLOTS: readonly (readonly number[])[] = [[], [3], [2, 4], [1, 3, 5], [2, 3, 4, 5], [1, 2, 3, 4, 5]]
const LINE_WIDTH = 11
const LINE_GAP = 92

/** Which of the five slots, counted from 1, a row of so many nodes uses. */
export const slotsOf = (count: number): readonly number[] => SLOTS[count] ?? SLOTS[5]

/** Of the bar that joins two rows; 0 where their lines run straight. */
export function barWidth(upperCount: number, lowerCount: number): number {
  if (upperCount === lowerCount) return 0
  const span = Math.max(...[upperCount, lowerCount].map(slotsOf).map(slots => slots.at(-1)! - slots[0] + 1))
  return LINE_WIDTH * span + LINE_GAP * (span - 1)
}

/** The groups of each row, from the top. Sorts the table's own list by its ids as text. */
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

/** What a node gives, as rich text. */
export function effectText(current: TalentTemplateInfo, next: TalentTemplateInfo | null, withGains: boolean): string {
  if (current.passSkillIds.length > 0) return skillText(current)
  const row = next ?? current
  if (row.propList.length === 0) return skillText(row)
  if (!next) return current.propList.map(one => one.getName() + one.getValueStr()).join('\n')
  const { propertyType, uiConst } = configHub
  const lines = next.propList.map((coming, i) => {
    const { id, proValue } = current.propList[i] ?? { id: coming.id, proValue: 0 }
    const shown = (value: number) => propertyType.createPropertyItem(id, value).getValueStr()
    const gain = withGains ? uiConst.getColorString(`(+${shown(coming.proValue - proValue)})`, GAIN_COLOR) : ''
    return `${coming.getName()}+${shown(proValue)}${gain}`
  })
  return lines.join('\n')
}

/** Index of the break-through step in the large slot. */
export const LAST_STEP = 3

export function stepsOf(roleId: number): TalentTuPoTemplateInfo[] {
  const { talentTuPoTemplateList } = configHub
  const ids = talentTuPoTemplateList.getRoleGroupTempList(roleId).slice(0, LAST_STEP + 1)
  return ids.flatMap(id => talentTuPoTemplateList.getItem(id) ?? [])
}
