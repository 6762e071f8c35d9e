/*
 * Shows the current stop of the run: a mystery shop while refreshShopId is above 0, otherwise the
 * next gate's boss. Opening the panel draws what dataHub already holds and then requests the run's
 * info; when that arrives, the run data fires an event and the gate is drawn again. Taps send
 * messages or open other panels, and the screen moves on only when the stored data changes. The
 * squad row holds the selected hero, which both fighting and healing read.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { DungeonsText } from '../dungeonsText.table'
import { NO_RUN } from './leaderCopyInfo'
import {
  FULL_ENERGY,
  FULL_HP,
  firstStockedShop,
  GetInfoKind,
  gateTitle,
  MYSTERY_SHOPS,
  nextGate,
  SHOP_DOTS,
} from './leaderCopyRules'
import { RunItems } from './runItems'
import { SquadRow } from './squadRow'

type View = typeof import('./leaderCopyMainPanel.view').default

/**
 * Tabs, greetings, MYSTERY_SHOPS and SHOP_DOTS share one order, since an index found in one of
 * them picks from another.
 */
const SHOP_TABS = [PanelId.leaderCopyShop1Panel, PanelId.leaderCopyShop2Panel, PanelId.leaderCopyShop3Panel]
const SHOP_GREETINGS = [DungeonsText.potionMerchant, DungeonsText.secretMerchant, DungeonsText.treasureMerchant]
/** Index of the boss in a gate's monsters. */
const BOSS = 3
const BOB_TICKS = 20
const Effect = { leaveShop: 500025, bossBeaten: 500094 }

const isShopOnOffer = () => dataHub.leaderCopyInfo.refreshShopId > 0

/** The run: the next gate's boss or a mystery shop, above the potions, the skill items and the squad. */
export class LeaderCopyMainPanel extends BasePanel<View> {
  private readonly boss = new FigureSlot({ rotation: [0, -15, 0], scale: 1, offset: [180, 200] })
  /**
   * The boss drawn last, 0 before the first one; showBoss compares against it.
   */
  private bossId = 0
  private squad!: SquadRow
  private items!: RunItems
  private dayCountDown!: CountDownUtil
  private bobStep = 1
  private bobTicks = 0

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'downLayer/closeBtn')
    this.squad = new SquadRow(this)
    this.items = new RunItems(this, () => this.chooseForHealing())
    this.dayCountDown = countDownOn(ui.timeLabel, TimeFormat.twoUnits, 0, DungeonsText.resetsIn)
    ui.tipsBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(DungeonsText.leaderCopyRules), title: text(SharedText.howToPlay) }),
    )
    ui.bossPos.addTouchCallBack(this.showGateDetail, this)
    ui.shopLayer.addTouchCallBack(this.openShop, this)
    ui['downLayer/shopBtn'].addTouchCallBack(this.openShop, this)
    ui['downLayer/shopBtn'].registerRedDotIds(SHOP_DOTS, true)
    ui['downLayer/fightBtn'].addTouchCallBack(this.fight, this)
    ui['downLayer/fightBtn'].registerRedDotIds([RedDot.leaderCopyFight], true)
    ui['downLayer/jumpBtn'].addTouchCallBack(this.leaveShop, this)
  }

  override initEvent(): void {
    const run = dataHub.leaderCopyInfo
    const game = managerHub.gameDispatcher
    this.listen(run, E.Leader_Copy_Info, this.updateGate)
    this.listen(run, E.Leader_Copy_Team_Update, () => this.squad.update())
    this.listen(run, E.Leader_Copy_Item_Update, () => this.items.update())
    this.listen(dataHub.shopInfo, E.Shop_Info, this.onShopInfo)
    this.listen(game, E.Leader_Copy_Use_Item, this.onPotionUsed)
    this.listen(game, E.Leader_Win_Panel_close, this.onWinClosed)
    this.listen(game, E.Leader_Show_Get_Float, gains => this.items.showGains(gains))
    this.listen(game, E.Login_Bin_Finish, this.onLoggedIn)
  }

  override setParams(): void {
    super.setParams()
    this.showRun()
  }

  // ---- drawing

  private showRun(): void {
    const clock = dataHub.systemDateInfo
    this.squad.update()
    this.items.update()
    this.updateGate()
    this.updateShopButton()
    // At least one second: the end of the countdown closes the panel, which does not work while the panel is built.
    this.dayCountDown.start(Math.max(clock.getCurrentDateEndTime() - clock.getSystemTimeSec(), 1), null, this.endDay, null, this)
    managerHub.copyMessageSender.sendLeaderCopyGetInfo(GetInfoKind.run)
  }

  private updateGate(): void {
    const { ui } = this
    const isShop = isShopOnOffer()
    for (const node of [ui.shopLayer, ui['downLayer/jumpBtn'], ui['downLayer/shopHint']]) node.setVisible(isShop)
    for (const node of [ui.bossPos, ui['downLayer/fightBtn']]) node.setVisible(!isShop)
    if (isShop) this.showShop()
    else this.showBoss()
    // selectHeroId arrives in the same message as the gate and the shop, so the selection is
    // refreshed along with them.
    this.squad.updateSelection()
  }

  private showShop(): void {
    // A shop type that is not listed gives index -1, hence no greeting and an empty label.
    const greeting = SHOP_GREETINGS[MYSTERY_SHOPS.indexOf(dataHub.leaderCopyInfo.refreshShopId)]
    this.ui['shopLayer/label'].setString(greeting ? text(greeting) : '')
    this.ui.titleLabel.setString('一战到底 神秘商店')
    this.startTick(this.bobTick)
  }

  private showBoss(): void {
    // Comes before the gate check, so that the bobbing ends even when no gate row is found and the
    // old title and boss stay.
    this.stopTick(this.bobTick)
    const gate = nextGate()
    if (!gate) return
    this.ui.titleLabel.setString(gateTitle(gate.id))
    // The same event also comes when just the selected hero or the shop has changed; the figure is
    // then kept instead of being loaded again.
    if (gate.monsterList[BOSS] === this.bossId) return
    this.bossId = gate.monsterList[BOSS]
    const roleId = configHub.monsterTemplateList.getInfo(this.bossId)?.roleId ?? 0
    this.boss.show(this.ui.bossPos, configHub.roleTemplateList.getInfo(roleId)?.figureId ?? 0)
  }

  /**
   * Adds 1 to y for 20 ticks, then takes 1 off for 20, which brings bubble and text back to their
   * start. Step and count outlast a stop, so the next shop resumes the movement where it halted;
   * resetting them halfway would shift the resting place.
   */
  private bobTick(): void {
    this.ui['shopLayer/bubble'].component!.y += this.bobStep
    this.ui['shopLayer/label'].component!.y += this.bobStep
    if (++this.bobTicks < BOB_TICKS) return
    this.bobTicks = 0
    this.bobStep = -this.bobStep
  }

  private updateShopButton(): void {
    this.ui['downLayer/shopBtn'].setGray(firstStockedShop() < 0)
  }

  // ---- events

  /** Leaves a sold-out shop. Shops whose goods have not arrived also count as sold out, but must not be left. */
  private onShopInfo(): void {
    this.updateShopButton()
    if (isShopOnOffer() && firstStockedShop() >= 0 && dataHub.shopInfo.getIsLeaderShopSoldOut())
      managerHub.copyMessageSender.sendLeaderCopyGetInfo(GetInfoKind.leaveShop)
  }

  /**
   * Potions can also be used from the fail panel, which is closed here to uncover the item row
   * that shows the drink.
   */
  private onPotionUsed(itemId: number): void {
    managerHub.uiManager.closePanel(PanelId.leaderCopyFailPanel)
    this.items.showDrunk(itemId)
  }

  private onWinClosed(): void {
    // With a shop on offer, bossPos is hidden and the effect has no boss to play on.
    if (!isShopOnOffer()) this.ui.bossPos.spawnEffect(Effect.bossBeaten, 180, 150)
  }

  /** After a reconnect, requests everything again: answers, and even the chosen squad, may have been lost. */
  private onLoggedIn(): void {
    // A count of 0 is still a run, one with no hero left to fight; only -1 sends the player back
    // to choosing a squad.
    if (dataHub.leaderCopyInfo.leftLiveCount !== NO_RUN) this.showRun()
    else {
      this.closePanel()
      this.showPanel(PanelId.leaderCopySelectTeamPanel)
    }
  }

  /**
   * Closes the panels that may still show the old run. The run data is not cleared here:
   * LeaderCopyInfo does that when a message brings a leftLiveCount of -1.
   */
  private endDay(): void {
    this.closePanel()
    managerHub.uiManager.closePanel(PanelId.leaderCopyInfoPanel)
    managerHub.uiManager.closePanel(PanelId.leaderCopySkillTip)
    managerHub.uiManager.closePanel(PanelId.leaderCopyFailPanel)
    managerHub.tipsManager.showFloatTip('新一轮活动已开启，请重新挑战')
  }

  // ---- taps

  private showGateDetail(): void {
    const gate = nextGate()
    if (gate) this.showPanel(PanelId.leaderCopyInfoPanel, [gate])
  }

  private fight(): void {
    const { tipsManager, copyMessageSender } = managerHub
    if (!this.squad.selected) {
      tipsManager.showFloatTip('请选择英雄出战')
      // nextGate stays at the last gate once that is passed, so its boss remains on show. If
      // Max_Gate_Id were 50, a gateId of 50 would still draw gate 50, and the test below is what
      // stops another fight.
      this.squad.showFinger()
    } else if (dataHub.leaderCopyInfo.gateId >= configHub.leaderCopyTemplateList.Max_Gate_Id)
      tipsManager.showFloatTip('一战到底闯关暂达上限，敬请期待')
    else copyMessageSender.sendLeaderCopyFight(0)
  }

  /** Chooses the selected hero for the HP potion. If none is selected or needs healing, tells the player so and returns false. */
  private chooseForHealing(): boolean {
    const hero = this.squad.selected
    // The potion is refused only if both values are full: a hero at 100 HP and 600 energy may
    // still drink.
    if (!hero || (hero.hPercent >= FULL_HP && hero.enegy >= FULL_ENERGY)) {
      managerHub.tipsManager.showFloatTip(hero ? '英雄已满血满能量，不可使用' : '请先选中英雄')
      return false
    }
    dataHub.leaderCopyInfo.selectHeroInfoForDrug = hero
    return true
  }

  private openShop(): void {
    const stocked = firstStockedShop()
    // A shop with a red dot goes before the first stocked one. With goods in the first and third
    // shops and a dot on the third alone, the third tab opens. Without any goods the dots do not
    // count.
    const unseen = SHOP_DOTS.findIndex(dot => managerHub.redDotManager.getPopCountById(dot) > 0)
    if (stocked < 0) managerHub.tipsManager.showFloatTip('神秘商店还没货物上架哟')
    else this.showPanel(SHOP_TABS[unseen < 0 ? stocked : unseen])
  }

  private leaveShop(): void {
    managerHub.copyMessageSender.sendLeaderCopyGetInfo(GetInfoKind.leaveShop)
    // The effect plays at once, while the shop stays on screen until new run info brings a
    // refreshShopId of 0.
    this.ui.downLayer.spawnEffect(Effect.leaveShop, 647, 414)
  }
}
