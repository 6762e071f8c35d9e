import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { HeroTabParams } from './heroTab'

export const panels: PanelModules = {
  HeroInfoBasePanel: () => import('./heroInfoBasePanel'),
  HeroUpgradePanel: () => import('./heroUpgradePanel'),
  HeroDetailPanel: () => import('./heroDetailPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    heroUpgradePanel: HeroTabParams
    heroDetailPanel: { info: HeroItemInfo }
  }
}
