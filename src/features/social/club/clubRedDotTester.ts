import { EventType as E } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { CAREERS, canRaiseCareer } from './skill/clubSkillRules'

/** Red dots of the club and of friends. */
export class ClubRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { clubInfo, clubSkillInfo, friendInfo, selfPlayerInfo } = dataHub
    this.watch(clubSkillInfo, [E.Club_Skill_List, E.Club_Skill_Reset], this.updateClubSkillRedDot)
    this.watch(selfPlayerInfo.moneyInfo, [E.Player_Money_Update], this.updateMoney)
    this.watch(clubInfo, [E.Club_Info, E.Club_SignUpdate], this.updateClubSignRed)
    this.watch(clubInfo, [E.Club_Red_Apply], this.updateClubApplyRed)
    this.watch(friendInfo, [E.Firend_UpdateList, E.Firend_UpdateState, E.Common_RedDot_Update], this.updateFriendRed)
  }

  private updateMoney(payType: number): void {
    if (payType === PayType.ClubCoin) this.updateClubSkillRedDot()
  }

  private updateClubSkillRedDot(): void {
    this.show(RedDot.clubSKill, CAREERS.some(canRaiseCareer))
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
