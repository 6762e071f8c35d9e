import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { HeroTabParams } from './heroTab'

export const panels = {
  HeroInfoBasePanel: () => import('./heroInfoBasePanel'),
  HeroUpgradePanel: () => import('./heroUpgradePanel'),
  HeroDetailPanel: () => import('./heroDetailPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    heroUpgradePanel: HeroTabParams
    heroDetailPanel: { info: HeroItemInfo }
  }
}
