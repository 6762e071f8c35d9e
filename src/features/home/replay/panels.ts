import type { VideoInfo } from '#battle/replay/videoInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  VideoFightPanel: () => import('./videoFightPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    videoFightPanel: readonly [record: VideoInfo]
  }
}
