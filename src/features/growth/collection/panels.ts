/*
 * Registers the collection's four panels, each loaded by a dynamic import when it is asked for,
 * and adds their names and opening parameters to the shared panel types.
 */
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  CollectionMainPanel: () => import('./collectionMainPanel'),
  CollectionDetailPanel: () => import('./collectionDetailPanel'),
  CollectionActivePanel: () => import('./collectionActivePanel'),
  CollectionTips: () => import('./collectionTips'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** An item whose quality chooses the tab. */
    collectionMainPanel: [itemId: number] | undefined
    /** The suit's id. */
    collectionDetailPanel: number
    /** The suit's id. */
    collectionActivePanel: number
    /**
     * isShowBtn also decides whether the player's own levels are shown.
     */
    collectionTips: { itemInfo: ItemInfo; isShowBtn: boolean }
  }
}
