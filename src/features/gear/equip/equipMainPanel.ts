/*
 * Fills the gear panel from the ids of the battle line-up: one tab for each hero, and seven slots
 * that show the selected one. A change of line-up rebuilds the tabs and selects again, while
 * smaller events only redraw slots, costs or dots. Arrows and marks beside the tab list are worked
 * out from the dots and the scroll position, and a tick keeps them current while the list moves.
 */
import { EventType as E } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { PayType } from '#config/items/itemId.table'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { TabBtnList } from '#ui/tabs/tabBtnList'
import { showMoney } from '#ui/widgets/moneyCounter'
import { askToResetEquip, upgradeAll } from './equipActions'
import { EquipMainEquipItem } from './equipMainEquipItem'
import { EquipMainHeroItem, hasGearDot } from './equipMainHeroItem'
import { hintsAt, hintsAtStart, TAB_PITCH, tabsThatFit } from './scrollHints'

type View = typeof import('./equipMainPanel.view').default

const TAB_PREFAB = 'resources/ui/equipMainPanel/equipMainPanel_heroItem.lh'
const TAB_WIDTH = 146
const DESIGN_HEIGHT = 1280
const HINT_INTERVAL_MS = 200
const PLACES = [1, 2, 3, 4, 5, 6, 7] as const

/** The main view of the line-up's gear: heroes down the side, the seven slots of one of them beside it. */
export class EquipMainPanel extends BasePanel<View> {
  private tabs!: TabBtnList<number, EquipMainHeroItem>
  private slots: EquipMainEquipItem[] = []
  private heroIds: number[] = []
  private hero: HeroItemInfo | null = null
  private sinceHintCheck = 0
  private checkedY: number | null = null

  override initUI(): void {
    const { ui } = this
    ui.panelBg.setTouchEnable(true)
    showMoney(ui.moneyPos1, PayType.Copper)
    showMoney(ui.moneyPos2, PayType.EquipStone)
    // Place n sits at index n - 1, and place 7 comes last, which the handler of
    // Artifact_Item_Update relies on.
    this.slots = PLACES.map(place => new EquipMainEquipItem(ui[`slots/slot${place}`], place))
    this.tabs = this.own(new TabBtnList(ui.heroList, TAB_PREFAB, EquipMainHeroItem))
    this.tabs.isRegisterRedDot(false)
    this.tabs.setCallBacks(null, this.selectHero, this)
    this.tabs.setFormat(TAB_WIDTH, TAB_PITCH, 'vertical', 1)
    // The tick, not the scroll event, does the work, so that a check also runs after the last
    // event, when the list has come to rest.
    ui.heroList.component!.on('scroll', () => this.startTick(this.followScroll))
    ui.upgradeBtn.addTouchCallBack(() => this.hero && upgradeAll(this.hero, 'main'))
    ui.resetBtn.addTouchCallBack(() => this.hero && askToResetEquip(this.hero))
  }

  override initEvent(): void {
    const { itemInfoList, heroInfoList, equipInfoList, ringInfo } = dataHub
    // A change of the bag can only alter what is affordable here, so just the upgrade part of each
    // slot is redrawn.
    this.listen(itemInfoList, E.ItemList_Update, this.updateCosts)
    this.listen(heroInfoList, E.HeroList_Update, this.updateTabDots)
    this.listen(heroInfoList, E.HeroBattleSelectList_Update, this.resetView)
    this.listen(equipInfoList, E.Artifact_Item_Update, () => this.slots.at(-1)?.updateView())
    this.listen(equipInfoList, [E.Artifact_Red_Update, E.Equip_Red_Update], this.updateDots)
    this.listen(ringInfo, E.Ring_RedDot_Update, this.updateDots)
  }

  override getGuideNode(): TUINode | null {
    return managerHub.newlyGuideManager.getGuideTemp()?.id === GuideStep.Equip_OneKey_Btn ? this.ui.upgradeBtn : null
  }

  override resetView(): void {
    const { ui, tabs } = this
    // Must be read before the tabs are built: tabs, hints and the chosen index all refer to
    // positions in this array. With a line-up of 11, 12, 13 and hero 13 kept, the index is 2. If
    // 13 has left, indexOf gives -1 and the first tab is taken.
    this.heroIds = dataHub.heroInfoList.getBattleHeroIds()
    // After a new log-in the line-up arrives again: then the selected hero stays selected.
    const chosen = managerHub.uiManager.isRenewing && this.hero ? Math.max(this.heroIds.indexOf(this.hero.templateId), 0) : 0
    tabs.clearSelect()
    tabs.removeAllItems()
    tabs.setDatas(this.heroIds)
    for (const node of [ui.slots, ui.upgradeBtn, ui.resetBtn]) node.setVisible(this.heroIds.length > 0)
    if (this.heroIds.length > 0) tabs.selectByIndex(chosen)
    // Also runs for an empty line-up, with id 0, so that the panel stops listening to the hero it
    // showed before.
    this.selectHero(this.heroIds[chosen] ?? 0)
  }

  override renew(): void {
    if (this.hero) this.selectHero(this.hero.templateId)
  }

  private selectHero(heroId: number): void {
    // Comes before the new hero is stored, since afterwards the old one could no longer be
    // reached. It also keeps a repeated selection of the same hero from adding a second listener.
    this.unlisten(this.hero)
    this.hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    this.listen(this.hero, E.HeroItemInfo_Update, this.updateSlots)
    for (const slot of this.slots) slot.setData(heroId)
    this.updateDots()
  }

  private updateSlots(): void {
    for (const slot of this.slots) slot.updateView()
  }

  private updateCosts(): void {
    for (const slot of this.slots) slot.updateUpgradeView()
  }

  private updateDots(): void {
    for (const slot of this.slots) slot.updateRedDot()
    this.ui.upgradeBtn.setReddot(dataHub.equipInfoList.getEquipRedDotByHeroId(this.hero?.templateId ?? 0))
    this.updateTabDots()
  }

  /**
   * The hints depend on the same dots as the tabs, so both are refreshed together.
   */
  private updateTabDots(): void {
    for (const tab of this.tabs.getItems()) tab.updateRedDot()
    this.updateHints()
  }

  // ---- scroll hints

  /** Updates the hints from the start of a drag until the list has stopped. */
  private followScroll(elapsed: number): void {
    // Elapsed time adds up until 200 ms are reached. If successive checks find y at 0, 300, 450
    // and 450, the fourth stops the tick, yet still updates the hints for the final position.
    this.sinceHintCheck += elapsed
    if (this.sinceHintCheck < HINT_INTERVAL_MS) return
    const { y } = this.ui.heroList.getScrollPos()
    if (y === this.checkedY) this.stopTick(this.followScroll)
    this.sinceHintCheck = 0
    this.checkedY = y
    this.updateHints()
  }

  private updateHints(): void {
    const { ui } = this
    // One flag for each tab, in tab order. map also passes the index, which hasGearDot ignores, so
    // a second parameter there would receive it.
    const dots = this.heroIds.map(hasGearDot)
    const fitting = tabsThatFit(managerHub.uiManager.layer3.height - DESIGN_HEIGHT)
    const { y } = ui.heroList.getScrollPos()
    // The scroll position counts only when the list has moved and holds more tabs than fit.
    // Otherwise the hints are those of a list at its top, with the number of fitting tabs taken
    // from the screen height beyond 1280.
    const hints = y > 0 && dots.length > fitting ? hintsAt(dots, y, ui.heroList.getViewportHeight()) : hintsAtStart(dots, fitting)
    ui['up/arrow'].setVisible(hints.upArrow)
    ui['up/hint'].setVisible(hints.upHint)
    ui['down/arrow'].setVisible(hints.downArrow)
    ui['down/hint'].setVisible(hints.downHint)
  }
}
