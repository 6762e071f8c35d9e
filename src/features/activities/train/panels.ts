import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = { GrowthTrainPanel: () => import('./growthTrainPanel') }
