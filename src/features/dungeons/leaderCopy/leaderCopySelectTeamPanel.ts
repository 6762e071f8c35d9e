/*
 * Lets the player pick the run's heroes in the shared line-up editor, asks for confirmation, then
 * sends their ids and opens the run screen. An empty squad is turned away before the dialog.
 */
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { text } from '#core/text/yuyanbaoManager'
import { LineUpPanel } from '#features/heroes/lineUp/lineUpPanel'
import { heroAt, heroesIn, MAIN_PLACES } from '#features/heroes/lineUp/lineUpRules'
import { managerHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import { DungeonsText } from '../dungeonsText.table'

const ENTER_X = 245

/** Chooses the squad of the day's run. It is sent to the server only when the player enters. */
export class LeaderCopySelectTeamPanel extends LineUpPanel {
  override initUI(): void {
    super.initUI()
    this.raiseList()
    const enterBtn = this.ui['downPart/sureBtn']
    enterBtn.show()
    enterBtn.setPosition(ENTER_X)
    enterBtn.setString('进入副本')
    enterBtn.registerRedDotIds([RedDot.leaderCopyFight], true)
    enterBtn.addTouchCallBack(this.askToEnter, this)
  }

  override setParams(): void {
    super.setParams()
    this.edit(UpBattleType.LeaderCopy, UpBattleType.MainLine)
  }

  /** This squad has no reserves. */
  protected override nextFreePlace(): number {
    // Looks through the main places only and gives 0 when all of them are taken.
    return MAIN_PLACES.find(place => !heroAt(this._battleTypeTeam, place)) ?? 0
  }

  private askToEnter(): void {
    const heroIds = heroesIn(this._battleTypeTeam)
    if (heroIds.length === 0) managerHub.tipsManager.showFloatTip('请至少选择一个英雄')
    else
      managerHub.tipsManager.showDialogTip2({
        desc: text(DungeonsText.teamIsFinal),
        halign: 'left',
        // Sends the ids read at the tap, the same ones that were checked for being empty.
        onBtn1Click: () => this.enter(heroIds),
      })
  }

  private enter(heroIds: number[]): void {
    // The squad goes out first, because the run screen requests the run's info as soon as it
    // opens.
    managerHub.copyMessageSender.sendLeaderCopySetTeam(heroIds)
    this.closePanel()
    this.showPanel(PanelId.leaderCopyMainPanel)
  }
}
