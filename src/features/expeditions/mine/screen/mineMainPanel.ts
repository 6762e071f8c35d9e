/*
 * Joins the mine's board, tools, motions and counters on one screen. Taps go to the tools or open
 * dialogs, and the server's answers come back as events of `mineInfo`, which start motions or
 * change the map. Item, research and privilege updates redraw the counts, while red dot updates
 * switch the two cart hints. The running motion is kept in the shared `mineInfo`, so leaving or
 * disposing the panel has to end it there.
 */
import { EventType as E } from '#config/eventType.table'
import { ItemId, PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { RedDot } from '#config/redDots/redDotId.table'
import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import type { Node2D } from '#engine'
import { ease } from '#engine/tweens'
import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { showMoney } from '#ui/widgets/moneyCounter'
import { MoneyItem } from '#ui/widgets/moneyItem'
import { ExpeditionsText } from '../../expeditionsText.table'
import type { MineItemInfo } from '../mineItemInfo'
import { autoDigCost, autoDigRefusal, sickleCap, sickleCount } from '../mineRules'
import { Bobbing } from './bobbing'
import { MineBoard } from './mineBoard'
import { MineMotions } from './mineMotions'
import { MineTools } from './mineTools'

type View = typeof import('./mineMainPanel.view').default

const TEAM_READY_EFFECT = 500095
const CART_HINT_MS = 10_000
const FLIGHT = { icons: 3, ms: 500, size: 52 }
/**
 * `flyMoney` looks up its target here without a check, so an item announced by
 * `Mine_Play_Icon_Motion` needs an entry.
 */
const MONEY_PLACES: Readonly<Record<number, `moneyLayer/moneyItem${1 | 2 | 3}`>> = {
  [ItemId.MONEY_ITEMID_GOLD]: 'moneyLayer/moneyItem1',
  [ItemId.MONEY_ITEMID_COOPER]: 'moneyLayer/moneyItem2',
  [ItemId.RESEARCH_ITEM_ID]: 'moneyLayer/moneyItem3',
}

/** The mine: a window of six by six cells, the tools that clear them, and the ways to research and offers. */
export class MineMainPanel extends BasePanel<View> {
  private board!: MineBoard
  private motions!: MineMotions
  private tools!: MineTools
  private sickleClock!: CountDownUtil
  private teamClock!: CountDownUtil
  private teamBubble!: Bobbing
  private cartBubble!: Bobbing
  /**
   * Null while the team hint is off.
   */
  private teamEffect: EffectObj2D | null = null

  override initUI(): void {
    const { ui } = this
    // New columns are laid out beyond the right edge, and clipping hides them until the board
    // scrolls.
    ui['center/content'].component!.clipped = true
    // The callback reads `this.tools` only at the tap, so it may name the tools before they are
    // created below. Motions need the board, and tools need the board and the carts of the
    // motions, which fixes this order.
    this.board = new MineBoard(ui['center/content/cells'], ui.floatLayer, view => this.tools.tapCell(view))
    this.motions = this.own(new MineMotions(ui, this.board))
    this.tools = new MineTools(this, this.board, this.motions.carts)
    this.sickleClock = countDownOn(ui['down/timeLabel'], TimeFormat.hours)
    this.teamClock = countDownOn(ui['carLayer/carTeamPao/carLabel'], TimeFormat.hours)
    // A `Bobbing` hands itself to its bubble's node as owner, so the panel does not own it again.
    this.teamBubble = new Bobbing(ui['carLayer/carTeamPao'])
    this.cartBubble = new Bobbing(ui.carQipaoLayer)
    showMoney(ui['moneyLayer/moneyItem1'], PayType.Gold)
    showMoney(ui['moneyLayer/moneyItem2'], PayType.Copper)
    new MoneyItem(ui['moneyLayer/moneyItem3']).setInfo(ItemId.RESEARCH_ITEM_ID)
    this.initButtons()
  }

  private initButtons(): void {
    const { ui } = this
    this.initFrame('panelBg', 'down/closeBtn')
    ui['down/daoBtn'].registerRedDotIds([RedDot.mineDaoRed], true, 100, 10)
    ui['down/boonBtn'].registerRedDotIds([RedDot.mineBoonRed], true, 100, 10)
    ui.autoBtn.registerRedDotIds([RedDot.mineAutoRed], true)
    ui.autoBtn.addTouchCallBack(this.askAutoDig, this)
    for (const [button, panelId, dot] of [
      [ui['btnLayer/cardBtn'], PanelId.gardenMonthlyCardPanel, RedDot.gardenMonthlyCardRed],
      [ui['btnLayer/dianBtn'], PanelId.gardenActivityBaoDianPanel, RedDot.gardenActivityBaoDianRed],
      [ui['btnLayer/baoBtn'], PanelId.gardenActivityGiftPanel, RedDot.gardenActivityGiftRed],
    ] as const) {
      button.registerRedDotIds([dot], true)
      button.addTouchCallBack(() => this.showPanel(panelId as number))
    }
    ui['btnLayer/tips'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(ExpeditionsText.mineRules), title: text(SharedText.howToPlay) }),
    )
    ui['carLayer/gotoUpgrade'].addTouchCallBack(() => this.showPanel(PanelId.researchSkillPanel))
    ui['carLayer/carTeamBox'].addTouchCallBack(this.askCartTeam, this)
    ui['carLayer/carBox'].addTouchCallBack(() =>
      managerHub.tipsManager.showItemTip(ItemInfo.of(ItemId.CLEAR_CRASS_CAR, cartCount())),
    )
  }

  override initEvent(): void {
    const { mineInfo } = dataHub
    this.listen(mineInfo, E.Mine_Time_Reply_Update, this.replyTimeUpdate)
    this.listen(mineInfo, E.Mine_Map_Update, this.updateMap)
    // The arrow looks up `motions` when the event comes and passes the awards on.
    this.listen(mineInfo, E.Mine_Func_Update, awards => this.motions.playTool(awards))
    this.listen(mineInfo, E.Mine_Auto_Return_Update, awards => this.motions.playAutoDig(awards))
    this.listen(mineInfo, E.Mine_Play_Icon_Motion, this.flyMoney)
    this.listen(dataHub.itemInfoList, E.ItemList_Update, this.updateAdTimes)
    this.listen(dataHub.researchInfo, E.Research_Info_Update, this.updateAdTimes)
    this.listen(dataHub.wonderActivityInfo, E.Privilege_Info_Update, this.updateAdTimes)
    this.listen(managerHub.gameDispatcher, E.Common_RedDot_Update, this.updateBubble)
  }

  override askServer(): void {
    managerHub.copyMessageSender.sendMineInfo()
  }

  override resetView(): void {
    this.tools.reset()
    this.motions.reset()
    // The event handler treats one red dot at a time, so both hints are brought up to date by
    // their own call.
    this.updateBubble(RedDot.mineCarTeamRed)
    this.updateBubble(RedDot.mineCarRed)
    this.updateAdTimes()
  }

  /** Leaves the chosen tool and running motions alone. Else unlocks the tools, since the awaited answer may be lost. */
  override renew(): void {
    this.updateAdTimes()
    // The counts above are redrawn in any phase; ending the motion and asking again would disturb
    // a phase other than idle.
    if (this.motions.phase !== 'idle') return
    dataHub.mineInfo.endMotion()
    this.askServer()
  }

  override onDormancy(): void {
    super.onDormancy()
    // A motion left set would keep `takesInput` false on the board.
    dataHub.mineInfo.endMotion()
    // A count of 0 is what `updateBubble` reads as a hint that is off.
    for (const dot of [RedDot.mineCarTeamRed, RedDot.mineCarRed, RedDot.mineBoonRed])
      managerHub.redDotManager.changePopCount(dot, 0)
  }

  override dispose(): void {
    dataHub.mineInfo.endMotion()
    super.dispose()
  }

  // ---- drawing

  private updateAdTimes(): void {
    const { ui } = this
    const bombs = dataHub.itemInfoList.getItemCount(ItemId.CLEAR_CRASS_DRUG)
    ui['carLayer/gotoUpgrade'].setReddot(dataHub.researchInfo.hasRed(), 96, 4)
    // The sickle count depends on the same updates, so its label and clock are drawn along with
    // the rest.
    this.replyTimeUpdate()
    ui['carLayer/carNumLabel'].setString(cartCount())
    ui['carLayer/carIcon'].setGray(cartCount() <= 0)
    // A hint to use a cart makes no sense with none left, so it goes before its ten seconds are
    // over.
    if (cartCount() <= 0) this.hideCartHint()
    ui['down/boonBtn'].setString(bombs)
    for (const node of [ui['down/boonBtn'], ui['down/boonBtn/icon']]) node.setGray(bombs <= 0)
    if (bombs <= 0) managerHub.redDotManager.changePopCount(RedDot.mineBoonRed, 0)
    for (const node of [ui['down/daoBtn'], ui['down/daoBtn/icon']]) node.setGray(sickleCount() <= 0)
  }

  private replyTimeUpdate(): void {
    const { ui } = this
    const { liandaoReplyTime, carTeamUseTime } = dataHub.mineInfo
    // The refill clock runs only below the cap; at 30 of 30, say, both it and its background are
    // hidden.
    const isRefilling = sickleCount() < sickleCap()
    ui['down/countLabel'].setString(`${sickleCount()}/${sickleCap()}`)
    ui['down/timeBg'].setVisible(isRefilling)
    if (isRefilling) this.sickleClock.start(liandaoReplyTime - now())
    else this.sickleClock.hide()
    for (const i of [0, 1, 2, 3] as const) ui[`carLayer/smCar${i}`].setGray(carTeamUseTime > 0)
    // The stored value is a point in time, and the clock gets the difference to now. Zero means
    // that the team is ready, which replaces the clock by a text; the clock is stopped first so
    // that it cannot write over it.
    if (carTeamUseTime > 0) this.teamClock.start(carTeamUseTime - now())
    else {
      this.teamClock.stop()
      ui['carLayer/carTeamPao/carLabel'].setStringById(ExpeditionsText.cartsReady)
    }
  }

  private updateMap(reset: number, records: readonly MineItemInfo[]): void {
    // A `reset` of 0 lays the map out anew; other values add the columns of an advance.
    if (reset === 0) this.motions.rebuild()
    else {
      this.board.append(records)
      // `append` blocks input until the board has scrolled past its target. When no motion is set,
      // `followLate` is therefore called from here.
      if (dataHub.mineInfo.currentPlayMotionType === null) this.motions.followLate()
    }
  }

  private updateBubble(redDotId = 0): void {
    const isOn = managerHub.redDotManager.getPopCountById(redDotId) > 0
    if (redDotId === RedDot.mineCarTeamRed) {
      this.teamBubble.turn(isOn)
      if (!isOn) this.teamEffect?.dispose()
      // Repeated updates while the hint is on keep the present effect instead of stacking new
      // ones. Turning it off clears the field, so the next time spawns a fresh one.
      this.teamEffect = isOn ? (this.teamEffect ?? this.ui['carLayer/carTeamPao'].spawnEffect(TEAM_READY_EFFECT, 72, 18)) : null
    } else if (redDotId === RedDot.mineCarRed) {
      this.ui.carQipaoLayer.setVisible(isOn)
      this.cartBubble.turn(isOn)
      // Only the hint on the single cart ends by itself; the team's stays until its red dot count
      // drops to 0.
      if (isOn) this.startTimer(CART_HINT_MS, this.hideCartHint)
    }
  }

  private hideCartHint(): void {
    this.ui.carQipaoLayer.hide()
    this.cartBubble.turn(false)
  }

  private flyMoney(cell: Node2D, itemId: number): void {
    const { ITEM_WIDTH, ITEM_HEIGH } = dataHub.mineInfo
    const layer = this.ui.floatLayer
    // Cell and counter have different parents, so both places are converted to the layer in which
    // the icons fly.
    const from = cell.placeIn(layer.component!)
    const { x, y } = this.ui[MONEY_PLACES[itemId]].component!.placeIn(layer.component!)
    for (let i = 0; i < FLIGHT.icons; i++) {
      const icon = managerHub.tCreator.createImage()
      layer.addNode(icon)
      icon.loadSheetPic(UIConst.MoneyIconSheet, String(itemId))
      icon.setSize(FLIGHT.size, FLIGHT.size)
      // The random start spreads the icons over the cell. With a cell 100 wide and a random value
      // of 0.5, an icon starts 50 - 20 = 30 pixels right of the cell's corner.
      icon.setPosition(
        from.x + Math.ceil(platform.random() * ITEM_WIDTH) - 20,
        from.y + Math.ceil(platform.random() * ITEM_HEIGH) - 40,
      )
      // An icon lives just for its flight and disposes itself on arrival.
      icon.tween(icon.component!, { x, y }, FLIGHT.ms, { ease: ease.expoOut, done: () => icon.dispose() })
    }
  }

  // ---- taps

  private askAutoDig(): void {
    const { tipsManager, copyMessageSender } = managerHub
    const refusal = autoDigRefusal()
    // A cart chosen by tap is dropped whether the dig is refused or offered, so it is not still
    // chosen behind the dialog.
    this.tools.dropTappedCart()
    // The refusal holds the arguments for the floating message; without one, the player confirms
    // the cost before anything is sent.
    if (refusal) tipsManager.showFloatDesc(...refusal)
    else tipsManager.showDialogTip(text(ExpeditionsText.autoDigQuestion, autoDigCost()), () => copyMessageSender.sendMineAuto())
  }

  private askCartTeam(): void {
    // The rest is checked before the question, so a resting team gives a message and no dialog.
    if (dataHub.mineInfo.carTeamUseTime > 0) managerHub.tipsManager.showFloatDesc(ExpeditionsText.cartsRest)
    else managerHub.tipsManager.showDialogTip(text(ExpeditionsText.sendCartsQuestion), () => this.tools.sendCartTeam())
  }
}

/**
 * Used above its declaration, which works because the methods run only after the module has
 * loaded.
 */
const cartCount = () => dataHub.itemInfoList.getItemCount(ItemId.CLEAR_CRASS_CAR)
