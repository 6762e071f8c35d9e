import type { PanelModules } from '#ui/panels/panelClasses'
import type { ChosenEmperorItemInfo } from './chosenEmperorInfoList'

export const panels: PanelModules = {
  ChosenEmperorAwardPanel: () => import('./screens/chosenEmperorAwardPanel'),
  ChosenEmperorPanel: () => import('./screens/chosenEmperorPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    chosenEmperorAwardPanel: readonly [draw?: ChosenEmperorItemInfo]
  }
}
