import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { StarPatternItemInfo } from './starPatternItemInfo'

export const panels = {
  StarPatternChouJiangTabView: () => import('./draw/starPatternChouJiangTabView'),
  StarPatternTabView: () => import('./collection/starPatternTabView'),
  StarPatternTipsPanel: () => import('./collection/starPatternTipsPanel'),
  StarPatternPreviewPanel: () => import('./collection/starPatternPreviewPanel'),
  StarPatternUpgradePanel: () => import('./collection/starPatternUpgradePanel'),
  StarPatternUpgradeSuccessPanel: () => import('./collection/starPatternUpgradeSuccessPanel'),
  StarPatternEquipMainPanel: () => import('./slots/starPatternEquipMainPanel'),
  StarPatternEquipReplacePanel: () => import('./slots/starPatternEquipReplacePanel'),
  StarPatternEquipDetailsPanel: () => import('./slots/starPatternEquipDetailsPanel'),
  StarPatternPropBasePanel: () => import('./totals/starPatternPropBasePanel'),
  StarPatternPropTabView: () => import('./totals/starPatternPropTabView'),
  StarPatternExPropTabView: () => import('./totals/starPatternExPropTabView'),
} satisfies PanelModules

export type SlotOfHero = readonly [place: number, hero: HeroItemInfo]

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** `panelParams` is the `SlotOfHero` that the replace button opens. */
    starPatternTipsPanel: { isShowBtn: boolean; starPatternType: number; panelParams?: unknown }
    starPatternPreviewPanel: { type: number }
    starPatternUpgradePanel: { type: number }
    starPatternUpgradeSuccessPanel: readonly [type: number]
    starPatternEquipReplacePanel: SlotOfHero
    /** `samePlace` is the hero's slot that must be emptied first, or -1. */
    starPatternEquipDetailsPanel: readonly [pattern: StarPatternItemInfo, hero: HeroItemInfo, place: number, samePlace: number]
  }
}
