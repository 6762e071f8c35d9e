import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = { NewHeroGetPanel: () => import('./newHeroGetPanel') }

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    newHeroGetPanel: { heroTempInfo: Pick<HeroItemInfo, 'templateInfo'>; arr?: unknown; type?: number; findType?: number }
  }
}
