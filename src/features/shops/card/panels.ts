import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ExclusivePrivilegePanel: () => import('./exclusivePrivilegePanel'),
  GemPerksPanel: () => import('./gemPerksPanel'),
  PrivilegePreviewView: () => import('./privilegePreviewView'),
  SupremePrivilegePanel: () => import('./supremePrivilegePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The tier below the one that is shown. */
    privilegePreviewView: readonly [cardType: number]
  }
}
