import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroLinkPanel: () => import('./heroLinkPanel'),
  HeroLinkRulePanel: () => import('./heroLinkRulePanel'),
  HeroLinkSuccessPanel: () => import('./heroLinkSuccessPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    heroLinkPanel: [linkHeroId: number]
    heroLinkSuccessPanel: [linkHeroId: number, partnerId: number]
  }
}
