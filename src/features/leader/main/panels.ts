import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  LeaderMainPanel: () => import('./leaderMainPanel'),
  LeaderEquipTabView: () => import('./leaderEquipTabView'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** [1] opens the role page, any other list the equipment page. */
    leaderEquipTabView: readonly number[] | undefined
  }
}
