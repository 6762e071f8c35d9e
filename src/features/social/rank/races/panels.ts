import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  RankAwardBasePanel: () => import('./raceHosts'),
  PreviewBasePanel: () => import('./raceHosts'),
  KaifuTabView: () => import('./kaifuTabView'),
  HandBookRushRankPanel: () => import('./kaifuTabView'),
  AdvancePrisonRushRankPanel: () => import('./kaifuTabView'),
  PreviewTabView: () => import('./previewTabView'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
