import type { PropertyItem } from '#config/properties/propertyItem'
import type { HeroTabParams } from '#features/heroes/info/heroTab'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroGemTabView: () => import('./heroGemTabView'),
  GemEquipPanel: () => import('./gemEquipPanel'),
  GemUpgradePanel: () => import('./gemUpgradePanel'),
  GemTipPanel: () => import('./gemTipPanel'),
  GemPropertyPanel: () => import('./gemPropertyPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    heroGemTabView: HeroTabParams
    gemEquipPanel: { heroId: number; place: number }
    /** A gem below the highest level of its line. */
    gemUpgradePanel: ItemInfo
    gemTipPanel: { itemInfo: ItemInfo; isShowBtn?: boolean; isPreview?: boolean }
    /** Properties of one id are summed. */
    gemPropertyPanel: readonly [properties: readonly PropertyItem[], title: string, showsBase?: boolean]
  }
}
