import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { MountItemInfo } from '../wardrobe/mountItemInfo'

export const panels = {
  MountEquipSelectPanel: () => import('./mountEquipSelectPanel'),
  MountEquipUpPanel: () => import('./mountEquipUpPanel'),
  MountSuitPanel: () => import('./mountSuitPanel'),
  MountEquipTips: () => import('./mountEquipTips'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    mountEquipSelectPanel: { place: number; type: number }
    mountEquipUpPanel: { itemInfo: ItemInfo; type: number }
    /** With a quality, the first column shows that suit instead of the active one. */
    mountSuitPanel: readonly [type: number, quality?: number]
    /** `mountItemInfo` is only given for a worn piece. */
    mountEquipTip: { itemInfo: ItemInfo; mountItemInfo?: MountItemInfo }
  }
}
