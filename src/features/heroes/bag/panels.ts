import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  HeroBagPanel: () => import('./heroBagPanel'),
  FragmentComposePanel: () => import('./fragmentComposePanel'),
  HeroFragmentExchangePanel: () => import('./heroFragmentExchangePanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    fragmentComposePanel: HeroItemInfo
    heroFragmentExchangePanel: HeroItemInfo
  }
}
