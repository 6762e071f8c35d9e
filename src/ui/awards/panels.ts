/*
 * Maps three award panels to dynamic imports, so that a module loads only when its entry is
 * called, and merges their names and parameter types into the shared panel interfaces.
 */
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '../panels/panelClasses'
import type { GetItemParams } from './getItemPanel'

export const panels = {
  GetItemPanel: () => import('./getItemPanel'),
  AwardsTipPanel: () => import('./awardsTipPanel'),
  PreviewAwardPanel: () => import('./previewAwardPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    getItemPanel: GetItemParams
    awardsTipPanel: [title: string, awards: readonly ItemInfo[]]
    previewAwardPanel: [awards: readonly ItemInfo[]]
  }
}
