import type { VideoInfo } from '#battle/replay/videoInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  VideoFightPanel: () => import('./videoFightPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    videoFightPanel: readonly [record: VideoInfo]
  }
}
