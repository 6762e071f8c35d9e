import { PanelId } from '#config/panels/panelId.table'
import { FrontTabHost } from '#ui/tabs/frontTabHost'

type View = typeof import('./catHouseLogBasePanel.view').default

const TAB_STEP = 166

/** The host of the house's log and of the invitations. */
export class CatHouseLogBasePanel extends FrontTabHost<View> {
  protected readonly labels = { [PanelId.catHouseLogPanel]: 10000481, [PanelId.catHouseInvitePanel]: 10000482 }

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  protected override tabPosition(index: number): [number, number] {
    return [index * TAB_STEP, 0]
  }
}
