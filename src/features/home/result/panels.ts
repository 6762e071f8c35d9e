import type { VideoInfo } from '#battle/replay/videoInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { WinParams } from './winPanel'

export const panels = {
  FightResultDataPanel: () => import('./fightResultDataPanel'),
  WinPanel: () => import('./winPanel'),
  FailPanel: () => import('./failPanel'),
  GateWinPanel: () => import('./gateWinPanel'),
  GateFailPanel: () => import('./gateFailPanel'),
  FailStateReplayPanel: () => import('./failStateReplayPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    fightResultDataPanel: VideoInfo | null
    winPanel: WinParams
    gateWinPanel: readonly [title: string, awards: readonly ItemInfo[]]
    gateFailPanel: readonly [description: string]
    failStateReplayPanel: readonly [record: VideoInfo | null]
  }
}
