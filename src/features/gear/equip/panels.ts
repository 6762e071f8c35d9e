/*
 * Ties each panel name to a function that imports its module only when called, and declares the
 * parameters that three of these panels take.
 */
import type { HeroTabParams } from '#features/heroes/info/heroTab'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroUpEquipPanel: () => import('./heroUpEquipPanel'),
  EquipTip: () => import('./equipTip'),
  EquipUpQualityPanel: () => import('./equipUpQualityPanel'),
  EquipMainPanel: () => import('./equipMainPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    heroUpEquipPanel: HeroTabParams
    equipTip: { type: number; place: number; level: number | null; heroInfo: HeroItemInfo | null }
    /**
     * A tuple, so the order counts: place, level, then hero id.
     */
    equipUpQualityPanel: readonly [place: number, level: number, heroId: number]
  }
}
