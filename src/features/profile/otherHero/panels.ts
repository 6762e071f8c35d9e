import type { PanelModules } from '#ui/panels/panelClasses'
import type { OtherHeroParams } from './otherHeroTab'

export const panels: PanelModules = {
  OtherHeroPanel: () => import('./otherHeroPanel'),
  OtherHeroSkillTabView: () => import('./otherHeroSkillTabView'),
  OtherHeroEquipTabView: () => import('./otherHeroEquipTabView'),
  OtherHeroGemTabView: () => import('./otherHeroGemTabView'),
  OtherStarPatternTabView: () => import('./otherStarPatternTabView'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    otherHeroSkillTabView: OtherHeroParams
    otherHeroEquipTabView: OtherHeroParams
    otherHeroGemTabView: OtherHeroParams
    otherStarPatternTabView: OtherHeroParams
  }
}
