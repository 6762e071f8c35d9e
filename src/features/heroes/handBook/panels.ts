import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroHandBookBasePanel: () => import('./heroHandBookBasePanel'),
  HeroHandBookPanel: () => import('./heroHandBookPanel'),
  HeroHandBookScorePanel: () => import('./heroHandBookScorePanel'),
  HeroHandBookAwardPanel: () => import('./heroHandBookAwardPanel'),
  HandBookInfoPanel: () => import('./handBookInfoPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The book type. */
    heroHandBookScorePanel: number
    /** The book type. */
    heroHandBookAwardPanel: number
    handBookInfoPanel: [templateId: number | undefined, ...unread: unknown[]]
  }
}
