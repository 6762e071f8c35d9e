import { valuesForRule } from '#config/battle/effectValues'
import type { EffectEntry } from '../../fighter/propertyData'
import type { RoleInfo } from '../../fighter/roleInfo'
import type { BuffItemInfo } from '../buffItemInfo'
import { applyEntries, type BuffRule, setDynamicList } from './common'
import { timeSpanActions } from './timeSpanActions'
import { isDue, timeSpanProperties } from './timeSpanProperties'
import { timeSpanRemovals } from './timeSpanRemovals'

const effects: Readonly<Record<number, BuffRule>> = { ...timeSpanActions, ...timeSpanRemovals }
const properties: Readonly<Record<number, BuffRule<EffectEntry[]>>> = timeSpanProperties

/** One tick of a buff. An entry that removes the buff ends the tick. */
export function runTimeSpanEffects(holder: RoleInfo, buff: BuffItemInfo): void {
  const row = buff.buffTemplate
  if (!row) return
  buff.nextActiveTime = holder.sceneInfo.battleTimeSec + row.activeTimespan
  let isTakenBack = false
  for (const entry of row.spanEffectList) {
    effects[entry[0]]?.(valuesForRule(entry), holder, buff)
    if (!buff.buffTemplate) return
    const compute = properties[entry[0]]
    if (!compute || !isDue(entry, buff.getActivingTimeNow())) continue
    if (!isTakenBack) setDynamicList(holder, buff, [])
    isTakenBack = true
    const computed = compute(valuesForRule(entry), holder, buff).filter(property => property[1])
    buff.dynamicList = [...buff.dynamicList, ...computed]
    applyEntries(holder, computed)
  }
}
