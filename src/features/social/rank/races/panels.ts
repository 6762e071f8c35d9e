import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  RankAwardBasePanel: () => import('./raceHosts'),
  PreviewBasePanel: () => import('./raceHosts'),
  KaifuTabView: () => import('./kaifuTabView'),
  HandBookRushRankPanel: () => import('./kaifuTabView'),
  AdvancePrisonRushRankPanel: () => import('./kaifuTabView'),
  PreviewTabView: () => import('./previewTabView'),
}
