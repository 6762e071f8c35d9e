import { EFFECT_NAMES } from '#config/battle/effectValues'
import { ruleRunner } from '#config/battle/namedValues'
import type { RoleInfo } from '../../fighter/roleInfo'
import type { BuffItemInfo } from '../buffItemInfo'
import { setDynamicList } from './common'
import { timeSpanActions } from './timeSpanActions'
import { isDue, timeSpanProperties } from './timeSpanProperties'
import { timeSpanRemovals } from './timeSpanRemovals'

const act = ruleRunner(EFFECT_NAMES, { ...timeSpanActions, ...timeSpanRemovals })
const compute = ruleRunner(EFFECT_NAMES, timeSpanProperties)

/** One tick of a buff. An entry that removes the buff ends the tick. */
export function runTimeSpanEffects(holder: RoleInfo, buff: BuffItemInfo): void {
  const row = buff.buffTemplate
  if (!row) return
  buff.nextActiveTime = holder.sceneInfo.battleTimeSec + row.activeTimespan
  let isTakenBack = false
  for (const entry of row.spanEffectList) {
    act(entry, holder, buff)
    if (!buff.buffTemplate) return
    if (!(entry[0] in timeSpanProperties) || !isDue(entry, buff.getActivingTimeNow())) continue
    if (!isTakenBack) setDynamicList(holder, buff, [])
    isTakenBack = true
    const computed = (compute(entry, holder, buff) ?? []).filter(property => property[1])
    buff.dynamicList = [...buff.dynamicList, ...computed]
    holder.getPropertys().addBuffEntries(computed)
  }
}
