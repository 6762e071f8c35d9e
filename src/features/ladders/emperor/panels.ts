import type { PanelModules } from '#ui/panels/panelClasses'
import type { ChosenEmperorItemInfo } from './chosenEmperorInfoList'

export const panels = {
  ChosenEmperorAwardPanel: () => import('./screens/chosenEmperorAwardPanel'),
  ChosenEmperorPanel: () => import('./screens/chosenEmperorPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    chosenEmperorAwardPanel: readonly [draw?: ChosenEmperorItemInfo]
  }
}
