/*
 * Decides when the red dots of clubs, club skills and friends are lit. Each rule ties a dot and
 * its panel to a test and to the events after which the test matters. Where the event's argument
 * or a second source counts, a separate listener is added with hear.
 */
import { EventType as E } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { CAREERS, canRaiseCareer } from './skill/clubSkillRules'

/** Red dots of the club and of friends. */
export class ClubRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { clubInfo, clubSkillInfo: skills, friendInfo, selfPlayerInfo } = dataHub
    // One career that can be raised is enough to light the dot.
    const hasSkill = () => CAREERS.some(canRaiseCareer)
    const lookAtSkills = this.rule(R.clubSKill, P.clubSkillPanel, hasSkill, [skills, E.Club_Skill_List, E.Club_Skill_Reset])
    // A change of club coins can make a skill affordable or too dear. Other currencies are
    // ignored, which spares a check of the careers on each payment.
    this.hear(selfPlayerInfo.moneyInfo, [E.Player_Money_Update], payType => {
      if (payType === PayType.ClubCoin) lookAtSkills()
    })
    this.rule(R.clubSign, P.clubMainPanel, () => clubInfo.hasSignRed(), [clubInfo, E.Club_Info, E.Club_SignUpdate])
    // The server lights the dot before the list is known, and the list only puts it out.
    this.rule(R.clubApply, P.clubMainPanel, () => (clubInfo.hasClub() ? null : false), [clubInfo, E.Club_Info])
    // The rule above yields null or false, never true; here the dot follows hasApplyRed both ways.
    this.hear(clubInfo, [E.Club_Red_Apply], () => this.show(R.clubApply, clubInfo.hasApplyRed()))
    const friendNews = [friendInfo, E.Firend_UpdateList, E.Firend_UpdateState, E.Common_RedDot_Update] as const
    this.rule(R.friendAward, P.friendBasePanel, () => friendInfo.getFriendAwardRed(), friendNews)
    this.rule(R.friendRequest, P.friendBasePanel, () => friendInfo.getRequestRed(), friendNews)
  }
}
