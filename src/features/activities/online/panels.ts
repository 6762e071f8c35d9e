import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = { OnlineAwardPanel: () => import('./onlineAwardPanel') }
