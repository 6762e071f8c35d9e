import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  ExclusivePrivilegePanel: () => import('./exclusivePrivilegePanel'),
  GemPerksPanel: () => import('./gemPerksPanel'),
  PrivilegePreviewView: () => import('./privilegePreviewView'),
  SupremePrivilegePanel: () => import('./supremePrivilegePanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** The tier before the one that is shown. */
    privilegePreviewView: readonly [cardType: number]
  }
}
