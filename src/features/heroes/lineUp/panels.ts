import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export type PlacedHero = [hero: HeroItemInfo, battleType: number]

export const panels: PanelModules = {
  HeroBattleSelectPanel: () => import('./heroBattleSelectPanel'),
  HeroBattleReplacePanel: () => import('./heroBattleReplacePanel'),
  HeroBattleDownPanel: () => import('./heroBattleDownPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    heroBattleSelectPanel: [battleType?: number] | undefined
    heroBattleReplacePanel: PlacedHero
    heroBattleDownPanel: PlacedHero
  }
}
