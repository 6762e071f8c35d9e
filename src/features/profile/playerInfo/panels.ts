import type { PanelModules } from '#ui/panels/panelClasses'
import type { OtherPlayerInfo } from './otherPlayerInfo'

export const panels = {
  PlayerInfoPanel: () => import('./playerInfoPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** See `ViewKind`. */
    playerInfoPanel: readonly [viewKind: number, other?: OtherPlayerInfo]
  }
}
