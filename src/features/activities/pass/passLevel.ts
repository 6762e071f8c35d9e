import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub } from '#hubs'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIMaskBar } from '#ui/kit/tuiMaskBar'

type LevelNodes = Record<'progress/levelLabel' | 'progress/barLabel', TUILabel> & { 'progress/bar': TUIMaskBar }

export const PassText = { topLevel: 10000837 } as const

export interface LevelProgress {
  level: number
  /** Experience within the level and what the level takes; null at the highest level. */
  bar: [current: number, total: number] | null
}

/** Undefined for a variant without levels. */
export function levelProgress(type: number, variant: number): LevelProgress | undefined {
  const { progressRewardTemplateList: levels } = configHub
  const exp = dataHub.progressAwardInfo.getExp(type)
  const current = levels.getTempByExp(type, variant, exp)
  if (!current) return undefined
  const { level, total_exp: from } = current
  if (exp < from) return { level, bar: [exp, from] }
  const next = levels.getTempByLevel(type, variant, level + 1)
  return { level, bar: next ? [exp - from, next.total_exp - from] : null }
}

/** How many levels so much more experience brings. */
export function levelsGained(type: number, variant: number, gain: number): number {
  const exp = dataHub.progressAwardInfo.getExp(type)
  const [before, after] = [exp, exp + gain].map(one => configHub.progressRewardTemplateList.getTempByExp(type, variant, one))
  return before && after ? after.level - before.level + (exp < before.total_exp ? 1 : 0) : 0
}

export function drawLevel(ui: LevelNodes, type: number, variant: number | undefined): void {
  const progress = variant === undefined ? undefined : levelProgress(type, variant)
  const bar = progress ? progress.bar : [0, 0]
  ui['progress/levelLabel'].setString(`Lv.${progress?.level ?? 0}`)
  ui['progress/barLabel'].setString(bar ? bar.join('/') : text(PassText.topLevel))
  ui['progress/bar'].setPercent(bar ? bar[0] / (bar[1] || 1) : 1)
}
