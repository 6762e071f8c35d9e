/*
 * Registers the star panels with loaders that import each module on demand, and extends the shared
 * panel types with their names and parameters.
 */
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { HeroTabParams } from '../info/heroTab'

export const panels = {
  HeroUpStarPanel: () => import('./heroUpStarPanel'),
  HeroStarUpSuccessPanel: () => import('./heroStarUpSuccessPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    heroUpStarPanel: HeroTabParams
    /**
     * `before` has to be a separate copy, as `hero` is the live record.
     */
    heroStarUpSuccessPanel: readonly [before: HeroItemInfo, hero: HeroItemInfo]
  }
}
