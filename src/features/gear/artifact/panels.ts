import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ArtifactEquipTips: () => import('./artifactEquipTips'),
  ArtifactUpgradePanel: () => import('./artifactUpgradePanel'),
  ArtifactSelectPanel: () => import('./artifactSelectPanel'),
} satisfies PanelModules

export interface ArtifactTipParams {
  /** An `ArtifactTipType`. */
  type: number
  itemInfo: ItemInfo
  heroInfo?: HeroItemInfo | null
  /** Shows the artifact at its highest level. */
  isPreview?: boolean
}

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    artifectEquipTip: ArtifactTipParams
    artifectEquipTipMax: ArtifactTipParams
    artifactUpgradePanel: ItemInfo
    artifactSelectPanel: HeroItemInfo
  }
}
