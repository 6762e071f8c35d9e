/*
 * Draws the main screen of the secret realm and opens its side panels. Opening it asks the server
 * for the realm's state; the answers land in `dataHub.shiKongMiJingInfo`, whose events call
 * `updateView`, and that redraws tabs, award bubble, monsters and challenge button.
 * `selectedBase`, set there, later turns a touched tab into a floor number. Two things run on
 * their own between redraws: the countdown on the button and the bouncing arrow.
 */
import { EventType as E } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { showItem } from '#ui/cells/showItem'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { DungeonsText } from '../../dungeonsText.table'
import { floatText, isGuideAt } from '../../shared/copyParts'
import { REALM_BASE, realmStage } from '../realmRules'
import type { ShiKongMingJingTemplateInfo } from '../shiKongMingJingTemplateList'

type View = typeof import('./shiKongMiJingPanel.view').default

const TABS = [1, 2, 3, 4] as const
const MONSTERS = [1, 2, 3, 4, 5] as const
const TAB_LOOK = { lit: ['putongqieka', '#7d4e32'], grey: ['putongqiekahui', '#616161'] } as const
/**
 * The mark is 100 wide and a tab 84, so 8 to the left centres it. The arrow is 52 wide, so 16 to
 * the right centres it too.
 */
const MARK_BESIDE_TAB = -8
const ARROW = { besideTab: 16, bounce: 30 }
const [LOCKED_FOR, ALL_DONE] = [DungeonsText.fightableIn, SharedText.atTop]

/**
 * Seconds until the next fight is allowed. Without a lock the opening time counts as 0 and the
 * result is far below zero, so callers must test for more than 0.
 */
const lockLeft = () => (dataHub.shiKongMiJingInfo.getOpenFightTime() ?? 0) - now()
/**
 * The realm is finished when the table has no row for the floor after the highest passed one.
 */
const isAllDone = () => dataHub.shiKongMiJingInfo.getNextTempInfo() === null

/** The secret realm: the monsters of the next floor above the five floors of its base. */
export class ShiKongMiJingPanel extends BasePanel<View> {
  override __isZButtom = true
  /**
   * Counted from 1. `updateView` keeps it in step with the player's progress.
   */
  private selectedBase = 1
  private lock!: CountDownUtil
  /** The x of the arrow above the boss tab. */
  private arrowHomeX!: number
  /** The arrow's present distance from its home height, and the height from which it bounces. */
  private arrowOffset = 0
  private arrowTop = 0
  /**
   * Units per tick: 1 moves the arrow down, -1 up.
   */
  private arrowStep = 1

  override initUI(): void {
    const { ui } = this
    const { rankType } = dataHub.shiKongMiJingInfo
    // This must be read before `drawTabs` moves the arrow, because it is the x to which a boss
    // floor brings it back.
    this.arrowHomeX = ui.arrow.getPosition().x
    // `updateView` restarts this countdown on every redraw, so it has to exist before the first
    // one.
    this.lock = countDownOn(ui['btn/timeLabel'], TimeFormat.twoUnits, 0, LOCKED_FOR)
    ui.titleLabel.setStringById(DungeonsText.secretRealm)
    ui.closeBtn.addTouchCallBack(this.closePanel, this)
    ui.btn.addTouchCallBack(this.onChallengeClick, this)
    ui.tipBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, {
        desc: text(DungeonsText.realmRules),
        title: text(DungeonsText.realmRulesTitle),
      }),
    )
    ui.shoutongjianglianniu.addTouchCallBack(() => this.showPanel(PanelId.shiKongMiJingFristPassPanel))
    ui.shoutongjianglianniu.registerRedDotIds([RedDot.shiKongMiJingTodayAward], true)
    ui.cengshujianglianniu.addTouchCallBack(() => this.showPanel(PanelId.shiKongMiJingFloorAwardPanel))
    ui.bianduianniu.addTouchCallBack(() => this.showPanel(PanelId.heroBattleSelectPanel))
    ui.paihanganniu.addTouchCallBack(() => this.showPanel(PanelId.shiKongMiJingRankPanel, rankType))
    // Tabs pass their place within the base, not a floor number; `showFloor` adds the base at the
    // time of the touch.
    for (const tab of TABS) ui[`tab${tab}`].addTouchCallBack(() => this.showFloor(tab))
    for (const boss of [ui.bossTab, ui.giftIcon]) boss.addTouchCallBack(() => this.showFloor(REALM_BASE))
  }

  override initEvent(): void {
    this.listen(dataHub.shiKongMiJingInfo, [E.ShikongMiJing_Info, E.ShikongMiJing_Result], this.updateView)
    this.startTick(this.bounceArrow)
  }

  override askServer(): void {
    // Noted in the shared data rather than in the panel, so it outlives this screen.
    dataHub.shiKongMiJingInfo.firstOpenPanel = true
    managerHub.shiKongMiJingMessageSender.sendInfo()
    managerHub.shiKongMiJingMessageSender.sendFirstPass()
  }

  override setParams(): void {
    super.setParams()
    // Draws at once from the data already held; the info event draws again when the server has
    // answered.
    this.updateView()
  }

  updateView(): void {
    const realm = dataHub.shiKongMiJingInfo
    // After the last floor there is no next row, so the last passed one stands in and the base
    // stays on show as complete. With neither row the screen is left as it is.
    const row = realm.getNextTempInfo() ?? realm.getCurTempInfo()
    if (!row) return
    const isDone = isAllDone()
    this.selectedBase = realmStage(isDone ? realm.getCurFloorId() : realm.getNextFloorId())[0]
    this.ui.floorLabel.setStringById(SharedText.floor, this.selectedBase)
    // The bar counts passed floors of the base. With 7 floors passed the next is floor 8, the
    // third of base 2, so the bar stands at (3 - 1) / 5 = 0.4 and the bubble counts 5 + 1 - 3 = 3
    // floors to the award. When all is done the row itself is passed and counts too.
    this.ui.bar.setPercent((isDone ? row.floor : row.floor - 1) / REALM_BASE)
    this.drawTabs(row.floor)
    this.drawBubble(row.base, isDone ? 0 : REALM_BASE + 1 - row.floor)
    this.drawMonsters(row)
    this.drawChallenge()
  }

  private drawTabs(floor: number): void {
    const { ui } = this
    for (const tab of TABS) {
      // Only tabs below the current floor are lit: on floor 3 these are 1 and 2, while 3 is still
      // grey under its mark.
      const [picture, color] = floor > tab ? TAB_LOOK.lit : TAB_LOOK.grey
      ui[`tab${tab}/btn`].setSkin(this.getUrlFromPanelAltas(picture))
      ui[`tab${tab}/label`].setColor(color)
    }
    const isBoss = floor === REALM_BASE
    ui.bossMark.setVisible(isBoss)
    ui.tabMark.setVisible(!isBoss)
    // The boss tab is larger and reaches higher, so there the arrow swings from -30 to 0 instead
    // of from 0 to 30.
    this.arrowTop = isBoss ? -ARROW.bounce : 0
    this.arrowStep = 1
    // The arrow can only be moved by a distance, so the present offset is taken off first. From
    // offset 12 to a top of -30 the move is -42, and the bounce starts again from its highest
    // point.
    this.moveArrow(this.arrowTop - this.arrowOffset)
    if (isBoss) ui.arrow.setPosition(this.arrowHomeX)
    else {
      // All tabs have the same y, so only the mark's x changes.
      const { x } = ui[`tab${TABS[floor - 1]}`].getPosition()
      ui.tabMark.setPosition(x + MARK_BESIDE_TAB)
      ui.arrow.setPosition(x + ARROW.besideTab)
    }
  }

  private drawBubble(base: number, floorsLeft: number): void {
    // The award hangs on the last floor of the base: for base 2 that is row 10. A missing row
    // counts as no awards.
    const awards = configHub.shiKongMingJingTemplateList.getInfo(base * REALM_BASE)?.extraAwards ?? []
    this.ui['awardBubble/label'].setStringById(DungeonsText.floorAwardLeft, floorsLeft)
    // The bubble has two cells. Further awards are not shown, and a cell without an award is
    // hidden.
    for (const [i, place] of [this.ui['awardBubble/cell1'], this.ui['awardBubble/cell2']].entries()) {
      place.setVisible(i < awards.length)
      if (i < awards.length) showItem(place, awards[i])
    }
  }

  private drawMonsters({ monsterList }: ShiKongMingJingTemplateInfo): void {
    for (const place of MONSTERS) {
      // A list with fewer than five entries is fine: a missing entry is not greater than 0 and
      // leaves the place empty, just as a 0 does.
      const monster = monsterList[place - 1] > 0 ? configHub.monsterTemplateList.getInfo(monsterList[place - 1]) : null
      const role = monster && configHub.roleTemplateList.getInfo(monster.roleId)
      // A missing monster also makes `role` null, so both gaps in the tables hide the place.
      this.ui[`monster${place}`].setVisible(role !== null)
      if (role) this.ui[`monster${place}/icon`].loadSheetPic(role.iconSheetName, role.iconName)
    }
  }

  /** While the realm is locked, the button shows the countdown. */
  private drawChallenge(): void {
    // A finished realm has nothing left to wait for, so it passes 0 even if a lock is still
    // running.
    const secondsLeft = isAllDone() ? 0 : lockLeft()
    this.ui['btn/btn'].setCommonSkin('btn_grey_l')
    // The label and the countdown share the same spot on the button, so one is emptied while the
    // other shows.
    this.ui['btn/label'].setString('')
    this.lock.start(secondsLeft, null, this.drawUnlocked, undefined, this)
  }

  /**
   * Called by the countdown. It asks `isAllDone` afresh, because a finished realm keeps a grey
   * button with its own text while an open one turns green.
   */
  private drawUnlocked(): void {
    this.ui['btn/timeLabel'].setString('')
    this.ui.btn.setCommonSkin(isAllDone() ? 'btn_grey_l' : 'btn_green_l')
    this.ui['btn/label'].setStringById(isAllDone() ? ALL_DONE : SharedText.challenge)
  }

  private bounceArrow(): void {
    // The step comes first and the turn after it, so the arrow reverses on the tick in which it
    // reaches either end, 30 units apart.
    this.moveArrow(this.arrowStep)
    if (this.arrowOffset <= this.arrowTop) this.arrowStep = 1
    else if (this.arrowOffset >= this.arrowTop + ARROW.bounce) this.arrowStep = -1
  }

  /**
   * Vertical moves go through here so that `arrowOffset` keeps matching the node; a move made past
   * it would shift the whole bounce.
   */
  private moveArrow(down: number): void {
    this.arrowOffset += down
    this.ui.arrow.doMove(0, down)
  }

  private showFloor(withinBase: number): void {
    // Tab 3 of base 2 gives (2 - 1) * 5 + 3 = floor 8.
    const floor = (this.selectedBase - 1) * REALM_BASE + withinBase
    this.showPanel(PanelId.shiKongMiJingInfoPanel, [floor, floor === dataHub.shiKongMiJingInfo.getNextFloorId()])
  }

  private onChallengeClick(): void {
    // Asked again at the touch, since the button takes touches while it is grey.
    if (isAllDone() || lockLeft() > 0) floatText(DungeonsText.notNow)
    else this.showPanel(PanelId.shiKongMiJingInfoPanel, [dataHub.shiKongMiJingInfo.getNextFloorId()])
  }

  override getGuideNode(): TUINode | null {
    return isGuideAt(GuideStep.ShikongHuanyu_Btn) ? this.ui.btn : null
  }
}
