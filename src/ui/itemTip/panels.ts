/*
 * Maps each item tip to a dynamic import of its module and merges the names and parameter types
 * into the shared panel declarations.
 */
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '../panels/panelClasses'

export const panels = {
  ItemTip: () => import('./itemTip'),
  // Several entries load the same module, which exports more than one tip class.
  ItemPreViewTip: () => import('./itemTip'),
  ItemUseTip: () => import('./itemUseTip'),
  ItemUseYuLanTip: () => import('./itemUseTip'),
  ItemYuLanTip: () => import('./itemYuLanTip'),
  ItemBatchUseTip: () => import('./itemBatchUseTip'),
  ItemBatchPreviewTip: () => import('./itemBatchPreviewTip'),
  ItemBatchPreviewUseTip: () => import('./itemBatchPreviewTip'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  // Every tip here takes an ItemInfo; these keys start in lower case, unlike the class names
  // above.
  interface PanelParams {
    itemTip: ItemInfo
    itemPreViewTip: ItemInfo
    itemUseTip: ItemInfo
    itemBatchUseTip: ItemInfo
    itemBatchPreviewTip: ItemInfo
    itemBatchPreviewUseTip: ItemInfo
    itemYuLanTip: ItemInfo
    itemUseYuLanTip: ItemInfo
  }
}
