import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub } from '#hubs'
import { FrontTabHost } from '#ui/tabs/frontTabHost'
import { SocialText } from '../socialText.table'

type View = typeof import('./friendBasePanel.view').default

const TAB_STEP = 157

/** The window of friends, cat house and raid, with a column of tabs on the right. */
export class FriendBasePanel extends FrontTabHost<View> {
  protected readonly frame = ['haoyoudiban', 'closeBtn'] as const
  protected readonly labels = {
    [P.friendTabView]: SocialText.friends,
    [P.friendTuijianView]: SocialText.recommended,
    [P.friendRequestTabView]: SocialText.requests,
    [P.catHousePanel]: SocialText.catHouse,
    [P.robCatFoodTabView]: SharedText.catFoodRaid,
  }
  protected override readonly tabPrefab = 'resources/ui/friendBasePanel/friendBasePanel_biaoqiananniu.lh'

  protected override tabPosition(index: number): [number, number] {
    return [0, index * TAB_STEP]
  }

  override setZTop(): void {
    super.setZTop()
    dataHub.selfPlayerInfo.event(EventType.TabView_ShowUpdate)
  }
}
