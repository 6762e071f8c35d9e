import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  ArtifactEquipTips: () => import('./artifactEquipTips'),
  ArtifactUpgradePanel: () => import('./artifactUpgradePanel'),
  ArtifactSelectPanel: () => import('./artifactSelectPanel'),
}

export interface ArtifactTipParams {
  /** An `ArtifactTipType`. */
  type: number
  itemInfo: ItemInfo
  heroInfo?: HeroItemInfo | null
  /** Shows the highest level. */
  isPreview?: boolean
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    artifectEquipTip: ArtifactTipParams
    artifectEquipTipMax: ArtifactTipParams
    artifactUpgradePanel: ItemInfo
    artifactSelectPanel: HeroItemInfo
  }
}
