import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { HeroTabParams } from '../info/heroTab'

export const panels: PanelModules = {
  HeroUpStarPanel: () => import('./heroUpStarPanel'),
  HeroStarUpSuccessPanel: () => import('./heroStarUpSuccessPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    heroUpStarPanel: HeroTabParams
    heroStarUpSuccessPanel: readonly [before: HeroItemInfo, hero: HeroItemInfo]
  }
}
