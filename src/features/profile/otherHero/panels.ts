import type { PanelModules } from '#ui/panels/panelClasses'
import type { OtherHeroParams } from './otherHeroTab'

export const panels = {
  OtherHeroPanel: () => import('./otherHeroPanel'),
  OtherHeroSkillTabView: () => import('./otherHeroSkillTabView'),
  OtherHeroEquipTabView: () => import('./otherHeroEquipTabView'),
  OtherHeroGemTabView: () => import('./otherHeroGemTabView'),
  OtherStarPatternTabView: () => import('./otherStarPatternTabView'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    otherHeroSkillTabView: OtherHeroParams
    otherHeroEquipTabView: OtherHeroParams
    otherHeroGemTabView: OtherHeroParams
    otherStarPatternTabView: OtherHeroParams
  }
}
