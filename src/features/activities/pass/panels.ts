import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The type of the pass. */
    progressRewardsBuyPanel: number
    peerlessBaoDianBuyPanel: number
    /** `list1`: the awards claimed so far, `list2`: all awards. */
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
