import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { ChooserMode } from './ringRules'

export const panels = {
  RingEquipPanel: () => import('./wear/ringEquipPanel'),
  RingEquipTipPanel: () => import('./wear/ringEquipTipPanel'),
  RingFusePanel: () => import('./fuse/ringFusePanel'),
  RingQuickFusePanel: () => import('./fuse/ringQuickFusePanel'),
  RingRefinePanel: () => import('./refine/ringRefinePanel'),
  RingCustomRefinePanel: () => import('./refine/ringCustomRefinePanel'),
  RingRefineResultPanel: () => import('./refine/ringRefineResultPanel'),
  RingRerollAlertPanel: () => import('./refine/ringRerollAlertPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    ringEquipPanel: readonly [heroId: number, place: number]
    ringEquipTipPanel: { isSelf: boolean; itemInfo: ItemInfo; heroInfo: HeroItemInfo | null }
    ringFusePanel: ItemInfo
    ringQuickFusePnael: { list: readonly ItemInfo[]; curItem: ItemInfo }
    ringRefinePanel: ItemInfo
    ringCustomRefinePanel:
      | readonly [mode: typeof ChooserMode.keep, propertyIds: readonly number[], keepSlot: number]
      | readonly [mode: typeof ChooserMode.custom, propertyIds: readonly number[], ring: ItemInfo]
    ringRefineResultPanel: { id: number; index: number; propId: number }
    ringRerollAlertPanel: { propId: number; comfirmCb(): void; cbTraget?: object }
  }
}
