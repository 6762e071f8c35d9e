import type { PanelModules } from '#ui/panels/panelClasses'
import type { RulesParams } from './playerRulerPanel'

export const panels = {
  NoticePanel: () => import('./noticePanel'),
  PlayerRulerPanel: () => import('./playerRulerPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    noticePanel: undefined
    playerRullerPanel: RulesParams
    playerRullerAgePanel: RulesParams
  }
}
