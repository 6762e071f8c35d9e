import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  RingExchangePanel: () => import('./ringExchangePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** `item1` is worn now, `item2` replaces it; `cb` runs when the player confirms. */
    ringExchangePanel: { desc?: string | null; item1?: ItemInfo | null; item2: ItemInfo; cb(): void; cbTarget?: object }
  }
}
