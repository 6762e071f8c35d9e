import { PanelId } from '#config/panels/panelId.table'
import { FrontTabHost } from '#ui/tabs/frontTabHost'
import { SocialText } from '../../socialText.table'

type View = typeof import('./catHouseLogBasePanel.view').default

const TAB_STEP = 166

/** The host of the house's log and of the invitations. */
export class CatHouseLogBasePanel extends FrontTabHost<View> {
  protected readonly frame = ['bg', 'closeBtn'] as const
  protected readonly labels = {
    [PanelId.catHouseLogPanel]: SocialText.houseLog,
    [PanelId.catHouseInvitePanel]: SocialText.invitations,
  }

  protected override tabPosition(index: number): [number, number] {
    return [index * TAB_STEP, 0]
  }
}
