import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroFashionPanel: () => import('./heroFashionPanel'),
  HeroFashionShowPanel: () => import('./heroFashionShowPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The hero, owned or not. */
    heroFashionPanel: HeroItemInfo
    /** The item of a skin. */
    heroFashionShowPanel: ItemInfo
  }
}
