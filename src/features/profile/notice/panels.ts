import type { PanelModules } from '#ui/panels/panelClasses'
import type { RulesParams } from './playerRulerPanel'

export const panels: PanelModules = {
  NoticePanel: () => import('./noticePanel'),
  PlayerRulerPanel: () => import('./playerRulerPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    noticePanel: undefined
    playerRullerPanel: RulesParams
    playerRullerAgePanel: RulesParams
  }
}
