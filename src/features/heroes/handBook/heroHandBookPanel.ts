/*
 * Shows the heroes of the book as cards, filtered by career or by capacity, with a score bar and a
 * button that claims everything. Filter touches and book events both end in select, which stores
 * the filter, moves the marker and, when asked, fills the list again through passes and bookOrder.
 * updateView also refreshes the glow and the score bar. A claim on a card arrives as a separate
 * event that only starts the flying icon.
 */
import { EventType } from '#config/eventType.table'
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { RoleType } from '#config/heroes/roleType'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { HeroesText } from '../heroesText.table'
import { oneKeyGlow } from '../widgets/lastingEffect'
import { bookHeroes, bookOrder, entryOf, HERO_BOOK } from './bookRules'
import { HandBookScoreBar } from './handBookScoreBar'
import { BOOK_EVENTS, HeroHandBookListItem } from './heroHandBookListItem'
import { claimWholeBook, mayClaimWholeBook } from './oneKeyClaim'

type View = typeof import('./heroHandBookPanel.view').default

const ALL = 0
/**
 * The numbers serve both as button names and as places in the RoleType lists, with 0 kept for ALL.
 * The view builds btn1 to btn6 and btn1 to btn3 to match, so a change in length has to be made in
 * both.
 */
const CAREERS = [1, 2, 3, 4, 5, 6] as const
const CAPACITIES = [1, 2, 3] as const

/** The book of heroes: one card for each hero, whose stars earn score. */
export class HeroHandBookPanel extends BasePanel<View> {
  private isByCapacity = false
  private filterIndex = ALL
  /** The button of that filter. */
  private filterBtn!: TUINode
  private scoreBar!: HandBookScoreBar
  private readonly glow = oneKeyGlow()

  override initUI(): void {
    const { ui } = this
    this.scoreBar = new HandBookScoreBar(ui['middle/scoreLayer'], SharedText.nothingToClaim)
    ui.middle.doAdaptPosition(false, true)
    ui['middle/itemList'].doAdaptSize()
    ui['middle/itemList'].setPadding(12, 0, 70, 5)
    ui['middle/cover'].doAdaptPosition()
    ui['middle/cover/onekeyBtn'].addTouchCallBack(this.claimAll, this)
    ui['middle/cover/switchBtn'].addTouchCallBack(() => this.setFilterKind(!this.isByCapacity))
    ui['middle/allBtn'].addTouchCallBack(() => this.selectAll(true))
    for (const i of CAREERS) {
      const career = RoleType.CAREER_SHOW_LIST[i]
      ui[`middle/careers/btn${i}/icon`].setCommonSkin(UIConst.getHeroCareerIconByCareer(career))
      ui[`middle/careers/btn${i}/label`].setString(UIConst.getHeroCareerNameByCareer(career))
      ui[`middle/careers/btn${i}`].addTouchCallBack(button => this.select(i, button, true))
    }
    for (const i of CAPACITIES) {
      const capacity = RoleType.Capacity_SHOW_LIST[i]
      ui[`middle/capacities/btn${i}/icon`].setSkin(UIConst.getHeroCapacityIconByCapacity(capacity))
      ui[`middle/capacities/btn${i}/label`].setString(UIConst.getHeroCapacityNameByCapacity(capacity))
      ui[`middle/capacities/btn${i}`].addTouchCallBack(button => this.select(i, button, true))
    }
  }

  override resetView(): void {
    // Has to run before updateView: it fills the list and sets filterBtn, which updateView may
    // read. The false below then avoids filling the list a second time.
    this.setFilterKind(false)
    this.updateView(false)
    dataHub.handBookInfo.setOpenPanel()
    managerHub.handBookMessageSender.sendGetAwardInfo(HERO_BOOK)
  }

  /** Nothing to redraw: events keep the panel up to date. */
  override renew(): void {}

  override initEvent(): void {
    this.listen(dataHub.handBookInfo, BOOK_EVENTS, this.updateView)
    this.listen(managerHub.gameDispatcher, EventType.HandBookAwardGet_Play, this.playEffect)
  }

  private updateView(isResorted = true, isAnimated = false): void {
    this.glow.showOn(this.ui['middle/cover/onekeyBtn'], mayClaimWholeBook(hasClaims()))
    this.scoreBar.update(isAnimated)
    // While isRenewing is true the chosen filter and its button are kept; otherwise the view
    // returns to all heroes.
    if (managerHub.uiManager.isRenewing) this.select(this.filterIndex, this.filterBtn, isResorted)
    else this.selectAll(isResorted)
  }

  private playEffect(button: TUINode): void {
    this.scoreBar.flyFrom(button)
  }

  // ---- the filter

  private setFilterKind(isByCapacity: boolean): void {
    const { ui } = this
    this.isByCapacity = isByCapacity
    ui['middle/careers'].setVisible(!isByCapacity)
    ui['middle/capacities'].setVisible(isByCapacity)
    // The button names the kind it switches to, not the one in use.
    ui['middle/cover/switchBtn/label'].setStringById(isByCapacity ? HeroesText.byProfession : HeroesText.byType)
    // The same index means a career in one row and a capacity in the other, so a switch starts
    // again from ALL.
    this.selectAll(true)
  }

  private selectAll(isResorted: boolean): void {
    this.select(ALL, this.ui['middle/allBtn'], isResorted)
  }

  private select(index: number, button: TUINode, isResorted: boolean): void {
    this.filterIndex = index
    this.filterBtn = button
    // The button's x is relative to its own box, yet fits the marker because the careers and
    // capacities boxes have no x offset within middle.
    this.ui['middle/marker'].setPosition(button.getPosition().x)
    // Without a new sort the rows stay as they are, and the cards redraw themselves on book
    // events.
    if (!isResorted) return
    const heroes = bookHeroes().filter(role => role.canShow() && this.passes(role))
    // The sort works in place, but on the array that filter has just made, so the result of
    // bookHeroes keeps its order.
    this.ui['middle/itemList'].setRows(heroes.sort(bookOrder), HeroHandBookListItem)
  }

  /**
   * Reads the filter from the fields, so select must store the index before it filters. Index 2
   * compares magPhyType with Capacity_SHOW_LIST[2] or career with CAREER_SHOW_LIST[2], depending
   * on isByCapacity.
   */
  private passes(role: RoleTemplateInfo): boolean {
    const { CAREER_SHOW_LIST, Capacity_SHOW_LIST } = RoleType
    const index = this.filterIndex
    return (
      index === ALL ||
      (this.isByCapacity ? role.magPhyType === Capacity_SHOW_LIST[index] : role.career === CAREER_SHOW_LIST[index])
    )
  }

  private claimAll(): void {
    claimWholeBook(HERO_BOOK, hasClaims())
  }
}

/**
 * Looks at the whole book, whatever filter is chosen. It asks canGet and not isWaiting, so an
 * entry that waits only because it stands at NOT_CLAIMED does not count; a missing entry counts as
 * nothing to claim.
 */
const hasClaims = (): boolean => bookHeroes().some(role => entryOf(role.id)?.canGet())
