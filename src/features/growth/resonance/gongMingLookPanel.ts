/*
 * Shows the bond of two heroes and lets the player raise the resonance star of either. `setParams`
 * finds the pair and chooses a page, and `select` redraws everything for that page, both on a tap
 * and when a star of the pair changes. Heroes are read afresh from the pair on each redraw or tap,
 * so only the pair and the selected place are kept. The button sends a request, and the new star
 * comes back through the event.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { rateItems } from '#config/templates/fields'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { flashRow } from '#ui/effects/flashRow'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GrowthText } from '../growthText.table'
import type { GongMingTemplateInfo } from './gongMingTemplateList'
import { drawPair, heroesOfPair, isBelowOwnStar, isInPair, type PairHero } from './pairHeroes'

type View = typeof import('./gongMingLookPanel.view').default
type Params = PanelParams['gongMingLookPanel']

/**
 * Places in the array from `heroesOfPair`. They must stay 0 and 1, because `1 - place` is used to
 * get the other hero.
 */
const [MAIN, VICE] = [0, 1]
const ROW_STEP = 40
const DOT = { x: 105, y: 12 }

class GongMingLookItem extends rowsIn<View>('gongMingLookPanel').item<string> {
  override resetView(): void {
    this.ui.descLbl.setString(this.data)
  }
}

/** One pair. The page of the selected hero shows and upgrades the resonance star of the other hero, called `subject`. */
export class GongMingLookPanel extends BasePanel<View, Params> {
  override __isZButtom = true
  private currentRows!: GongMingLookItem[]
  private nextRows!: GongMingLookItem[]
  private pair: GongMingTemplateInfo | null = null
  private selected = MAIN

  override initUI(): void {
    const { ui } = this
    this.initFrame('Image22', 'closeBtn')
    ui.btn.addTouchCallBack(this.onRaiseClick, this)
    ui.tipsBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, {
        title: text(GrowthText.resonanceRulesTitle),
        desc: text(GrowthText.resonanceRules),
      }),
    )
    ui.gongmingtujiananniu.addTouchCallBack(() => this.showPanel(PanelId.gongMingTuJianPanel))
    // Three rows for the three lines of `rateLines`. They are made once and empty, and `drawPage`
    // refills them.
    this.currentRows = showLines(ui['layer1/rows'], ['', '', ''], GongMingLookItem, ROW_STEP)
    this.nextRows = showLines(ui['layer2/rows'], ['', '', ''], GongMingLookItem, ROW_STEP)
  }

  override initEvent(): void {
    this.listen(dataHub.gongMingInfo, EventType.GongMing_Info_One_Update, this.onStarUpdate)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    // Without params the panel keeps the pair and the page it has.
    if (!params) return
    const { gongMingTemplateList: pairs } = configHub
    const [heroId, isFromCatalogue] = params
    this.pair = pairs.getTemp(pairs.getGongMingIdByHeroId(heroId) ?? 0)
    if (!this.pair) return
    // From the catalogue, the vice page opens if the main hero's resonance star can still rise,
    // because that page raises the main hero. Otherwise the panel opens on the page of the hero it
    // was called with.
    const isVice = isFromCatalogue ? isBelowOwnStar(heroesOfPair(this.pair)[MAIN].hero) : heroId === this.pair.viceRoleId
    this.select(isVice ? VICE : MAIN)
  }

  private onStarUpdate(heroId: number): void {
    // The event comes for each updated hero, so heroes outside this pair are ignored. Selecting
    // the same place again redraws the page with the new star.
    if (this.pair && isInPair(this.pair, heroId)) this.select(this.selected)
  }

  private select(place: number): void {
    const { ui } = this
    const heroes = heroesOfPair(this.pair!)
    // Both heroes must be owned, even though just the one at `at` would rise.
    const canRise = (at: number) => heroes.every(({ isOwned }) => isOwned) && isBelowOwnStar(heroes[at].hero)
    this.selected = place
    drawPair(this, heroes, tapped => this.select(tapped))
    ui.lianjiewupinkuang.setReddot(canRise(VICE), DOT.x, DOT.y)
    ui.heroGridPos2.setReddot(canRise(MAIN), DOT.x, DOT.y)
    ui.selectImg1.setVisible(place === MAIN)
    ui.selectImg2.setVisible(place === VICE)
    // The button raises the other hero, so its dot asks about `1 - place`, not about the shown
    // hero.
    ui.btn.setReddot(canRise(1 - place))
    this.drawPage(heroes[place], heroes[1 - place], this.pair!)
  }

  private drawPage(shown: PairHero, subject: PairHero, pair: GongMingTemplateInfo): void {
    const { ui } = this
    const star = subject.hero.getGongMingStar()
    const obstacle = obstacleOf(shown, subject)
    // True only if both heroes are owned, since `obstacleOf` reports missing heroes first.
    const isMax = obstacle === SharedText.starsAtTop
    const name = UIConst.getColorStyleStrByQuality(subject.hero.getName(), subject.hero.getQuality())
    ui.heroNameLbl.setString(
      UIConst.getColorStyleStrByQuality(`${shown.hero.getName()}-${pair.name}`, shown.hero.getQuality(), true),
    )
    ui.titleLbl.setStringById(GrowthText.resonanceGain, shown.hero.getName())
    ui['layer1/descLbl1'].setStringById(GrowthText.resonanceNow, star, name)
    ui['layer2/descLbl2'].setString(
      isMax ? text(GrowthText.resonanceAtTop) + name : text(GrowthText.resonanceNext, star + 1, name),
    )
    ui.btn.setString(text(subject.isOwned ? (obstacle ?? GrowthText.raiseResonance) : SharedText.notOwned))
    // A resonance star that has caught up with the hero's own stars is no obstacle here: the
    // button keeps its colour, and the tap explains what is missing.
    ui.btn.setGray(obstacle !== null)
    // Takes the entry at the subject's place, so the main page reads index 1. With a factor of 3
    // and 2 stars, the current rate is 6 and the next one 9.
    const factor = pair.propPer[1 - this.selected]
    const [current, next] = [rateLines(star * factor), rateLines((star + 1) * factor)]
    for (const [i, row] of this.currentRows.entries()) row.setData(current[i])
    for (const [i, row] of this.nextRows.entries()) row.setData(isMax ? text(SharedText.full) : next[i])
  }

  private onRaiseClick(): void {
    if (!this.pair) return
    const heroes = heroesOfPair(this.pair)
    const subject = heroes[1 - this.selected]
    // Checked again on the tap, because a grey button still has its callback. The hero's own stars
    // are looked at last, when nothing else stands in the way.
    const refusal =
      obstacleOf(heroes[this.selected], subject) ?? (isBelowOwnStar(subject.hero) ? null : GrowthText.raiseHeroFirst)
    if (refusal) managerHub.tipsManager.showFloatDesc(refusal)
    else {
      managerHub.commonMessageSender.sendGongMing(subject.hero.templateId)
      // The rows flash as soon as the request is sent; their numbers change when the star update
      // arrives.
      for (const row of this.currentRows) flashRow(row, 120, 10, 0.5)
    }
  }
}

/** Text id of the reason why the button is grey, or null. */
function obstacleOf(shown: PairHero, subject: PairHero): number | null {
  // The first reason that applies wins, so the hero whose star would rise is named before the
  // partner, and both before the highest star.
  if (!subject.isOwned) return SharedText.heroNotOwnedYet
  if (!shown.isOwned) return GrowthText.partnerNotOwned
  return subject.hero.getGongMingStar() >= configHub.roleStarUpTemplateList.getMaxStarLv() ? SharedText.starsAtTop : null
}

/**
 * A single rate counts for all three properties, so it is repeated to fill the three slots that
 * `rateItems` turns into bonuses.
 */
const rateLines = (rate: number): string[] =>
  rateItems([rate, rate, rate]).map(bonus => UIConst.getColorString(bonus.getName(true) + bonus.getValueStr(), OnPaper.good))
