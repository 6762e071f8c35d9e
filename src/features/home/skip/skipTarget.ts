import type { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import { configHub } from '#hubs'

interface SkipTarget {
  /** The last gate that counts as passed after the skip. */
  gate: number
  /** The guide step that ends the skip before its gate, or null. */
  guide: GuideTemplateInfo | null
}

/** How far a line-up of this power can skip after the last passed gate, by at most `most` gates. */
export function skipTarget(passed: number, power: number, most: number): SkipTarget {
  const { mainBattleTemplateList, monsterTemplateList, guideTemplateList } = configHub
  const last = Math.min(passed + most, mainBattleTemplateList.MaxGateId)
  for (let gate = passed + 1; gate <= last; gate++) {
    const guide = guideTemplateList.checkHasGuideByGateId(gate)
    if (guide) return { gate: guide.gate_id - 1, guide }
    if (power < monsterTemplateList.getPowerThreshold(gate)) return { gate: gate - 1, guide: null }
  }
  return { gate: last, guide: null }
}
