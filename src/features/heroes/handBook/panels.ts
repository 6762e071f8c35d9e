import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  HeroHandBookBasePanel: () => import('./heroHandBookBasePanel'),
  HeroHandBookPanel: () => import('./heroHandBookPanel'),
  HeroHandBookScorePanel: () => import('./heroHandBookScorePanel'),
  HeroHandBookAwardPanel: () => import('./heroHandBookAwardPanel'),
  HandBookInfoPanel: () => import('./handBookInfoPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** The book type. */
    heroHandBookScorePanel: number
    /** The book type. */
    heroHandBookAwardPanel: number
    handBookInfoPanel: [templateId: number | undefined, ...unread: unknown[]]
  }
}
