/*
 * Runs the tower's main screen from the state in dataHub.advancePrisonInfo. Showing the panel asks
 * the server for fresh state and draws what is already held; after that, events drive it: info and
 * count refresh the tickets, a closed win screen sends the lift up, and a claimed box rebuilds the
 * rows. The panel keeps its own copy of the passed floor, which tells it whether the rows on
 * screen lag behind the state. Clicks change no tower state themselves; they open panels, show
 * notices or send requests.
 */
import { EventType as E } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { Sex } from '#config/heroes/sex'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn } from '#ui/widgets/countDownUtil'
import { DungeonsText } from '../../dungeonsText.table'
import { floatText, isGuideAt, oneTicketText, showTickets } from '../../shared/copyParts'
import { BoxState, canCrush, endsBase, FLOORS_A_BASE, shownBase, ticketOffer, topFloor, towerPlace } from '../towerRules'
import { BOX_ROW } from './advancePrisonRoomItemView'
import { TowerLift } from './towerLift'
import { AT_TOP, BOX_FIRST } from './towerTexts'

type View = typeof import('./advancePrisonMainPanel.view').default

const CRUSH_EFFECT = 500100
const DOT_X = 225
const REFILL_FORMAT = 1

/** The tower: the ten floors of a base and its box, the lift, the tickets and the challenge. */
export class AdvancePrisonMainPanel extends BasePanel<View> {
  /** The highest passed floor for which the rows were built; -1 before that. */
  private _passRoomId = -1
  /** How many floors of the shown base are passed. */
  private _passFloor = 0
  private lift!: TowerLift
  private refill!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    const { rankType } = dataHub.advancePrisonInfo
    this.lift = this.own(new TowerLift(ui['topLayer/roomListView'], ui.liftImg, () => this.updateProgress()))
    this.refill = countDownOn(ui['topLayer/shang/moneyLayer/timeLabel'], REFILL_FORMAT)
    ui['topLayer/titleLabel'].setStringById(252002)
    ui['bottomLayer/tiaozhan/moneyLabel'].setString(oneTicketText())
    for (const icon of [ui['topLayer/shang/moneyLayer/moneyIcon'], ui['bottomLayer/tiaozhan/moneyIcon']])
      icon.loadSheetPic(UIConst.MoneyIconSheet, UIConst.getMoneyIconPathByPaytype(PayType.AdvanceTicket))

    const crush = ui['bottomLayer/tiaozhan/nianyatongguan']
    crush.spawnEffect(CRUSH_EFFECT, crush.getSize().x / 2, crush.getSize().y / 2)
    crush.addTouchCallBack(this.onCrushClick, this)
    ui['bottomLayer/xia/backBtn'].addTouchCallBack(this.closePanel, this)
    ui['bottomLayer/tiaozhan/battleBtn'].addTouchCallBack(this.onChallengeClick, this)
    ui['topLayer/shang/moneyLayer/addBtn'].addTouchCallBack(this.onAddClick, this)
    ui['topLayer/shang/tipsBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(DungeonsText.towerRules) }),
    )
    ui['topLayer/shang/rankBtn'].addTouchCallBack(() => this.showPanel(PanelId.shiKongMiJingRankPanel, rankType))
    ui['topLayer/shang/zhengronganniu'].addTouchCallBack(() => this.showPanel(PanelId.tjzrPanel))
  }

  override initEvent(): void {
    const tower = dataHub.advancePrisonInfo
    this.listen(tower, E.Advance_Prison_Info, this.updateInfo)
    this.listen(tower, E.Advance_Prison_Count, this.updateMoneyInfo)
    this.listen(tower, E.Advance_Prison_Battle, this.updateBattleRes)
    this.listen(tower, E.Advance_Prison_Award, this.initView)
  }

  override resetView(): void {
    // The reply arrives later as an info event; until then the screen is drawn from the state
    // already held.
    managerHub.copyMessageSender.sendAdvancePrisonUpdateInfo()
    this.ui['liftImg/car'].setSkin(this.getUrlFromPanelAltas(dataHub.selfPlayerInfo.userSex === Sex.male ? 'lift1' : 'lift2'))
    this.updateView()
  }

  /** Also called when the awards of a crush jump have been shown. */
  updateView(): void {
    // Has to come first: it sets _passRoomId, and updateMoneyInfo leaves the ticket label alone
    // while that is below 0.
    this.initView()
    this.updateMoneyInfo()
  }

  /**
   * Only the first state builds the rows. Later ones touch the tickets alone, so a refresh does
   * not redraw the rows before the lift has ridden to the new floor.
   */
  updateInfo(): void {
    if (this._passRoomId < 0) this.initView()
    this.updateMoneyInfo()
  }

  initView(): void {
    const { towerId, passBaseType } = dataHub.advancePrisonInfo
    this._passRoomId = towerId
    this.updateButtons()
    if (towerId < 0) {
      this.lift.showRooms([], 0)
      return
    }
    const { base, passFloor } = shownBase(towerId, passBaseType)
    // Base 3 gives the floors 21 to 30; its box follows as an eleventh row, numbered from BOX_ROW
    // to tell it from a floor.
    const floors = Array.from({ length: FLOORS_A_BASE }, (_, i) => (base - 1) * FLOORS_A_BASE + i + 1)
    this._passFloor = passFloor
    this.updateProgress()
    this.lift.showRooms([...floors, BOX_ROW + base], passFloor)
  }

  /**
   * Moves the screen on after the win panel has closed. A floor no higher than the one shown
   * changes nothing; otherwise the buttons are renewed and the lift is asked to ride, and where it
   * answers false the rows are built anew.
   */
  updateBattleRes(): void {
    const { towerId, passBaseType } = dataHub.advancePrisonInfo
    if (towerId <= this._passRoomId) return
    this._passRoomId = towerId
    this._passFloor = shownBase(towerId, passBaseType).passFloor
    this.updateButtons()
    if (!this.lift.rideFrom(towerId)) this.initView()
  }

  private updateProgress(): void {
    // While the box waits, the label stays on the passed floor: 30 shows base 3, floor 10. Once it
    // is claimed, floor 31 makes it base 4, floor 1. At the top the number is capped, as there is
    // no next floor.
    const isBoxDue = dataHub.advancePrisonInfo.passBaseType === BoxState.waits
    const [base, floor] = towerPlace(isBoxDue ? this._passRoomId : Math.min(this._passRoomId + 1, topFloor()))
    this.ui['topLayer/shang/progressLabel'].setStringById(DungeonsText.depth, base, floor, FLOORS_A_BASE)
    this.ui['topLayer/shang/cengshu'].setString(base)
  }

  private updateButtons(): void {
    const power = dataHub.heroInfoList.getCombatByBattleType(UpBattleType.MainLine)
    const isOffered = this._passRoomId >= 0 && canCrush(this._passRoomId, dataHub.advancePrisonInfo.passBaseType, power)
    this.ui['bottomLayer/tiaozhan/nianyatongguan'].setVisible(isOffered)
    const isTop = dataHub.advancePrisonInfo.isMaxRoomId()
    this.ui['bottomLayer/tiaozhan/battleBtn'].setGray(isTop)
    for (const name of ['costBg', 'moneyLabel', 'moneyIcon'] as const) this.ui[`bottomLayer/tiaozhan/${name}`].setVisible(!isTop)
  }

  /**
   * Shows the tickets and the time to the next one, and runs again when the countdown ends. An
   * addTicketTime 60 seconds ahead counts down from 60; one already past leaves the label empty.
   */
  updateMoneyInfo(): void {
    const tower = dataHub.advancePrisonInfo
    this.ui['bottomLayer/tiaozhan/battleBtn'].setReddot(tower.isManTicketCount() && !tower.isMaxRoomId(), DOT_X, 0)
    if (this._passRoomId < 0) return
    showTickets(this.ui['topLayer/shang/moneyLayer/countLabel'], tower.ticketCount)
    const secondsLeft = tower.addTicketTime - now()
    // The end callback leads back to this method, so it is dropped before the countdown is started
    // anew or stopped.
    this.refill.clearEndCB()
    if (secondsLeft > 0) this.refill.start(secondsLeft, null, this.updateMoneyInfo, undefined, this)
    else {
      this.refill.stop()
      this.ui['topLayer/shang/moneyLayer/timeLabel'].setString('')
    }
  }

  /**
   * The order of the tests sets what the player is told: the top first, then a waiting box, then
   * the tickets. After floor 34, with a ticket in hand, the info panel opens for floor 35.
   */
  private onChallengeClick(): void {
    const tower = dataHub.advancePrisonInfo
    if (this._passRoomId < 0) return
    if (tower.isMaxRoomId()) floatText(AT_TOP)
    else if (endsBase(this._passRoomId) && tower.passBaseType === BoxState.waits) {
      tower.event(E.Advance_Prison_GetAwardTip)
      floatText(BOX_FIRST)
    } else if (tower.hasTicket()) this.showPanel(PanelId.advancePrisonInfoPanel, [this._passRoomId + 1, this._passFloor])
    else {
      // The guide is already at the step for the fight, which would cover the shop.
      if (isGuideAt(GuideStep.DixiaMicheng_Gtn_Two)) managerHub.newlyGuideManager.doPassGuide()
      this.showPanel(PanelId.advancePrisonBuyTicketPanel)
    }
  }

  /**
   * Asks the server for a jump. AdvancePrisonInfo takes the reply and shows the awards, and
   * updateView redraws the tower after them.
   */
  private onCrushClick(): void {
    const tower = dataHub.advancePrisonInfo
    if (tower.isMaxRoomId()) return
    if (tower.hasTicket()) managerHub.copyMessageSender.sendPrisonJump()
    else this.showPanel(PanelId.advancePrisonBuyTicketPanel)
  }

  private onAddClick(): void {
    const tower = dataHub.advancePrisonInfo
    if (tower.isMaxRoomId()) floatText(AT_TOP)
    else if (tower.ticketCount >= ticketOffer().most) floatText(DungeonsText.keysFull)
    else this.showPanel(PanelId.advancePrisonBuyTicketPanel)
  }

  override getGuideNode(): TUINode | null {
    return isGuideAt(GuideStep.DixiaMicheng_Btn) ? this.ui['bottomLayer/tiaozhan/battleBtn'] : null
  }

  override onDormancy(): void {
    managerHub.copyMessageSender.sendAdvancePrisonClose()
    this.lift.stop()
    super.onDormancy()
  }

  override dispose(): void {
    managerHub.copyMessageSender.sendAdvancePrisonClose()
    // Without this, a countdown that ends later could call updateMoneyInfo on a panel already
    // disposed.
    this.refill.clearEndCB()
    super.dispose()
  }
}
