import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroBagPanel: () => import('./heroBagPanel'),
  FragmentComposePanel: () => import('./fragmentComposePanel'),
  HeroFragmentExchangePanel: () => import('./heroFragmentExchangePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    fragmentComposePanel: HeroItemInfo
    heroFragmentExchangePanel: HeroItemInfo
  }
}
