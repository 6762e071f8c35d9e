import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  HeroLinkPanel: () => import('./heroLinkPanel'),
  HeroLinkRulePanel: () => import('./heroLinkRulePanel'),
  HeroLinkSuccessPanel: () => import('./heroLinkSuccessPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    heroLinkPanel: [linkHeroId: number]
    heroLinkSuccessPanel: [linkHeroId: number, partnerId: number]
  }
}
