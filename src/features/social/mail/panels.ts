import type { PanelModules } from '#ui/panels/panelClasses'
import type { EmailItemInfo } from './emailItemInfo'

export const panels = {
  EmailPanel: () => import('./emailPanel'),
  EmailContentPanel: () => import('./emailContentPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    emailContentPanel: EmailItemInfo
  }
}
