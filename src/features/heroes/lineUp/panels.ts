import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export type PlacedHero = [hero: HeroItemInfo, battleType: number]

export const panels = {
  HeroBattleSelectPanel: () => import('./heroBattleSelectPanel'),
  HeroBattleReplacePanel: () => import('./heroBattleReplacePanel'),
  HeroBattleDownPanel: () => import('./heroBattleDownPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    heroBattleSelectPanel: [battleType?: number] | undefined
    heroBattleReplacePanel: PlacedHero
    heroBattleDownPanel: PlacedHero
  }
}
