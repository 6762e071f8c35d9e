import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  MountEquipTabView: () => import('./mountEquipTabView'),
  WingEquipTabView: () => import('./wingEquipTabView'),
  ItemSynthesisPanel: () => import('./itemSynthesisPanel'),
  ItemSynthesisPanel2: () => import('./itemSynthesisPanel'),
} satisfies PanelModules

/** Each recipe is [source item, result item, ratio]; the lower one comes first. */
export type Recipes = readonly (readonly number[])[]

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** True opens the equipment page. */
    mountEquipTabView: boolean | undefined
    wingEquipTabView: boolean | undefined
    itemSynthesisPanel: Recipes
    itemSynthesisPanel2: Recipes
  }
}
