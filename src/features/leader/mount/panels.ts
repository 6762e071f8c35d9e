import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  MountEquipTabView: () => import('./mountEquipTabView'),
  WingEquipTabView: () => import('./wingEquipTabView'),
  ItemSynthesisPanel: () => import('./itemSynthesisPanel'),
  ItemSynthesisPanel2: () => import('./itemSynthesisPanel'),
}

/** Each is [source item, result item, ratio]; the lower grade comes first. */
export type Recipes = readonly (readonly number[])[]

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** True opens the equipment page. */
    mountEquipTabView: boolean | undefined
    wingEquipTabView: boolean | undefined
    itemSynthesisPanel: Recipes
    itemSynthesisPanel2: Recipes
  }
}
