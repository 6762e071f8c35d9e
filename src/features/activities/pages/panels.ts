import type { PanelModules } from '#ui/panels/panelClasses'
import type { ActivityTargetRecord } from '../week/activityRecords'

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    targetFloatTip: [targets: ActivityTargetRecord[], changedSlot: number]
  }
}

export const panels: PanelModules = {
  TargetFloatTips: () => import('./targetFloatTips'),
}
