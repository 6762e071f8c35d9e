import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = { NewHeroGetPanel: () => import('./newHeroGetPanel') } satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    newHeroGetPanel: { heroTempInfo: Pick<HeroItemInfo, 'templateInfo'>; arr?: unknown; type?: number; findType?: number }
  }
}
