import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  ItemTip: () => import('./itemTip'),
  ItemPreViewTip: () => import('./itemTip'),
  ItemUseTip: () => import('./itemUseTip'),
  ItemUseYuLanTip: () => import('./itemUseTip'),
  ItemYuLanTip: () => import('./itemYuLanTip'),
  ItemBatchUseTip: () => import('./itemBatchUseTip'),
  ItemBatchPreviewTip: () => import('./itemBatchPreviewTip'),
  ItemBatchPreviewUseTip: () => import('./itemBatchPreviewTip'),
}

declare module '#ui/panels/panelClasses' {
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
