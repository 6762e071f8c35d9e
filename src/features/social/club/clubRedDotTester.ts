import { EventType as E } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** What waits in the club and among friends. */
export class ClubRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { clubInfo, friendInfo } = dataHub
    this.watch(clubInfo, [E.Club_Info, E.Club_SignUpdate], this.updateClubSignRed)
    this.watch(clubInfo, [E.Club_Red_Apply], this.updateClubApplyRed)
    this.watch(friendInfo, [E.Firend_UpdateList, E.Firend_UpdateState, E.Common_RedDot_Update], this.updateFriendRed)
  }

  private updateClubSignRed(): void {
    this.show(RedDot.clubSign, dataHub.clubInfo.hasSignRed())
  }

  private updateClubApplyRed(): void {
    this.show(RedDot.clubApply, dataHub.clubInfo.hasApplyRed())
  }

  private updateFriendRed(): void {
    this.show(RedDot.friendAward, dataHub.friendInfo.getFriendAwardRed())
    this.show(RedDot.friendRequest, dataHub.friendInfo.getRequestRed())
  }
}
