import type { PanelModules } from '#ui/panels/panelClasses'
import type { ValorBattleKingInfo, ValorBattlePlayerInfo } from './valorBattleInfo'

export const panels = {
  PersonPvpInfoPanel: () => import('./screens/personPvpInfoPanel'),
  ValorAwardDayPanel: () => import('./screens/valorAwardPanels'),
  ValorAwardSeasonPanel: () => import('./screens/valorAwardPanels'),
  ValorBattleMainPanel: () => import('./screens/valorBattleMainPanel'),
  ValorBattleRankPanel: () => import('./screens/valorBattleRankPanel'),
  ValorBattleUpPanel: () => import('./screens/valorBattleUpPanel'),
  ValorBattleWorldRankPanel: () => import('./screens/valorBattleWorldRankPanel'),
  ValorFightResultPanel: () => import('./screens/valorFightResultPanel'),
  ValorLogPanel: () => import('./screens/valorLogPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    personPvpInfoPanel: ValorBattlePlayerInfo
    valorBattleUpPanel: readonly [formerDuan: number, newDuan: number]
    valorBattleWorldRankPanel: readonly ValorBattleKingInfo[]
  }
}
