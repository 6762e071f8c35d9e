import type { PanelModules } from '#ui/panels/panelClasses'
import type { OtherPlayerInfo } from './otherPlayerInfo'

export const panels: PanelModules = {
  PlayerInfoPanel: () => import('./playerInfoPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** See `ViewKind`. */
    playerInfoPanel: readonly [viewKind: number, other?: OtherPlayerInfo]
  }
}
