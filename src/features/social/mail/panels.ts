import type { PanelModules } from '#ui/panels/panelClasses'
import type { EmailItemInfo } from './emailItemInfo'

export const panels: PanelModules = {
  EmailPanel: () => import('./emailPanel'),
  EmailContentPanel: () => import('./emailContentPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    emailContentPanel: EmailItemInfo
  }
}
