import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  NoticePanel: () => import('./noticePanel'),
  PlayerRulerPanel: () => import('./playerRulerPanel'),
}
