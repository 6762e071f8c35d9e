/*
 * Shows the player's own club with its notice, the sign-in and the leaders' tools. Fixed texts and
 * tap handlers are set once in initUI; after that clubInfo's events redraw either the whole panel
 * or just the notice, the sign-in or the invitation. A tap on signing in, inviting or leaving
 * checks the local state and then shows a hint or sends a request. The display changes only when
 * clubInfo reports the result.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { escapeMarkup } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { SocialText } from '../../socialText.table'
import { ClubIconView } from '../clubIconView'

type View = typeof import('./clubInfoPanel.view').default

/** The x of the invite button's label, without and with the countdown. */
const INVITE_LABEL_X = { alone: 58, beside: 4 }

/** The club's notice. It is in a list, so that a long text scrolls. */
class NoticeText extends rowsIn<View>('clubInfoPanel').noticeItem<string> {
  /**
   * The text adds itself to the list's item node, since the list holds this one item and is used
   * only for scrolling.
   */
  constructor(private readonly list: TUIList) {
    super('')
    list.setScrollType('vertical')
    list.getItemNode().addNode(this)
  }

  override resetView(): void {
    const { label2 } = this.ui
    // Escaped so that characters in a notice are shown as typed and not read as markup.
    label2.setString(escapeMarkup(this.data))
    // The height can be measured only once the text is set. The label and the scroll area both get
    // it; with a smaller area the end of a long notice couldn't be reached.
    const height = label2.getTextHeight()
    label2.setSize(null, height)
    this.list.setContentViewSize(undefined, height)
  }
}

/** The details of the player's club: signing in, leaving, and settings for its leaders. */
export class ClubInfoPanel extends BasePanel<View> {
  private readonly icon = this.own(new ClubIconView())
  /**
   * This and the two countdowns are created in initUI, so the update methods must not run before
   * it.
   */
  private notice!: NoticeText
  private signCountDown!: CountDownUtil
  private inviteCountDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    const { Open_Type_Edit } = dataHub.clubInfo
    ui['info1/name'].setStringById(SocialText.clubName)
    ui['info2/name'].setStringById(SocialText.memberCount)
    ui['info3/name'].setStringById(SocialText.clubLevel)
    this.icon.setIcon(ui.clubImg1, ui.clubImg2)
    this.notice = new NoticeText(ui.noticeList)
    this.signCountDown = countDownOn(ui['gold/label3'], TimeFormat.clock)
    this.inviteCountDown = countDownOn(ui['btn/time'], TimeFormat.clock)
    ui['gold/fill'].setBarLabel(ui['gold/label1'])
    ui['gold/btn'].registerRedDotIds([RedDot.clubSign], true)
    ui['gold/btn'].addTouchCallBack(this.sign, this)
    ui.btn.addTouchCallBack(this.invite, this)
    ui['info1/xiugai'].addTouchCallBack(() => this.showPanel(P.clubEditorNamePanel, [Open_Type_Edit]))
    // The panel that creates a club also edits one; the parameter tells it which.
    ui.guanli.addTouchCallBack(() => this.showPanel(P.clubCreatePanel, [Open_Type_Edit]))
    ui.wenhao.addTouchCallBack(() =>
      this.showPanel(P.playerRullerPanel, { desc: text(SocialText.clubRules), title: text(SocialText.clubRulesTitle) }),
    )
    // The question comes first, and leave runs only when its button is tapped.
    ui.tuichu.addTouchCallBack(() =>
      managerHub.tipsManager.showDialogTip2({ desc: text(SocialText.leaveClubQuestion), onBtn1Click: leave }),
    )
  }

  override initEvent(): void {
    const { clubInfo } = dataHub
    // These events can change several parts, so everything is redrawn. The three below each touch
    // one part.
    this.listen(clubInfo, [E.Club_Info, E.Club_DetailInfo, E.Club_EditorName, E.Club_IconUpdate], this.resetView)
    this.listen(clubInfo, E.Club_EditorNotice, this.updateNotice)
    this.listen(clubInfo, E.Club_SignUpdate, this.updateSign)
    this.listen(clubInfo, E.Club_InviteTime, this.updateInvite)
  }

  override resetView(): void {
    const { ui } = this
    const { clubInfo } = dataHub
    const { guildTemplatelist: levels } = configHub
    const club = clubInfo.getClubInfo()
    ui['info1/label'].setClippedString(club.guildName)
    ui['info2/label'].setString(`${club.memCount}/${club.getMaxMemCount()}`)
    ui['info3/label'].setString(club.lv)
    ui.label4.setString(shortNumber(club.fight))
    this.icon.setIconData(club.iconBiaoZi, club.iconBg)
    // Inviting, renaming and the settings are visible to leaders only.
    for (const button of [ui.btn, ui['info1/xiugai'], ui.guanli]) button.setVisible(clubInfo.isLeader())
    // The bar is measured against the next level's cost: at level 3 that is the updateCost of row
    // 4. At the highest level there is no next row, so the current level's cost is used, and 0 if
    // that is missing too.
    ui['gold/fill'].setPercentNum(club.exp, (levels.getItem(club.lv + 1) ?? levels.getItem(club.lv))?.updateCost ?? 0)
    this.updateNotice()
    this.updateSign()
    this.updateInvite()
  }

  private updateNotice(): void {
    this.notice.setData(dataHub.clubInfo.getNotice())
  }

  /**
   * The button stays in place after signing in, with another text and a countdown that is hidden
   * otherwise.
   */
  private updateSign(): void {
    const isSigned = dataHub.clubInfo.hasSign()
    this.ui['gold/btn'].setString(text(isSigned ? SocialText.signedIn : SocialText.signIn))
    this.ui['gold/btn/xiaoanniu2'].setVisible(isSigned)
    if (isSigned) this.signCountDown.start(dataHub.systemDateInfo.getRefreshZeroSec())
    else this.signCountDown.hide()
  }

  private updateInvite(): void {
    // If the next invitation is allowed at 1000 and it is now 940, 60 seconds are left and the
    // label moves to x 4 to make room for the countdown. From 1000 on the result is 0 or less and
    // the label goes back to 58.
    const secondsLeft = dataHub.clubInfo.getNextInviteTime() - now()
    this.ui.btn.setString(text(secondsLeft > 0 ? SocialText.recruiting : SocialText.recruit))
    this.ui.btn.setLabelPos(secondsLeft > 0 ? INVITE_LABEL_X.beside : INVITE_LABEL_X.alone)
    // When the countdown ends it calls this method again, which then finds no time left and
    // restores the button.
    if (secondsLeft > 0) this.inviteCountDown.start(secondsLeft, null, this.updateInvite, undefined, this)
    else this.inviteCountDown.hide()
  }

  private sign(): void {
    // The button can still be tapped after signing in, so a second tap gets a hint instead of
    // another request.
    if (dataHub.clubInfo.hasSign()) managerHub.tipsManager.showFloatDesc(SocialText.signedInAlready)
    else managerHub.clubMessageSender.sendSign()
  }

  private invite(): void {
    if (dataHub.clubInfo.hasInviteCd()) managerHub.tipsManager.showFloatDesc(SocialText.recruitedJustNow)
    else managerHub.clubMessageSender.sendInvite()
  }
}

/**
 * A president must hand over the duty before leaving, unless nobody else is in the club. For
 * anyone else the request goes out at once.
 */
function leave(): void {
  const { clubInfo } = dataHub
  if (clubInfo.isDutyPresident() && !clubInfo.hasOnlyOne()) managerHub.tipsManager.showFloatDesc(SocialText.handOverFirst)
  else managerHub.clubMessageSender.sendExit()
}
