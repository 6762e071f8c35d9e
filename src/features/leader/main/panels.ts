import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  LeaderMainPanel: () => import('./leaderMainPanel'),
  LeaderEquipTabView: () => import('./leaderEquipTabView'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** [1] opens the role page, any other list the equipment page. */
    leaderEquipTabView: readonly number[] | undefined
  }
}
