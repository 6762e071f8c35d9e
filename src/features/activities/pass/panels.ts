import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The type of the pass. */
    progressRewardsBuyPanel: number
    peerlessBaoDianBuyPanel: number
    /** What was claimed, and all there is. */
    progressRewardsPeviewPanel: { list1: readonly ItemInfo[]; list2: readonly ItemInfo[] }
  }
}

const buyPages = () => import('./progressRewardsBuyPanel')

export const panels = {
  ProgressRewardsPanel: () => import('./progressRewardsPanel'),
  ProgressRewardsBuyPanel: buyPages,
  PeerlessBaoDianBuyPanel: buyPages,
  ProgressRewardsPreviewPanel: () => import('./progressRewardsPreviewPanel'),
  PeerlessBaoDianPanel: () => import('./peerlessBaoDianPanel'),
} satisfies PanelModules
