/*
 * Runs the star tab of a hero: it shows present and next stars, the property gains and the
 * fragment cost, and sends the request for a new star. Selecting a hero picks the layer for linked
 * or ordinary heroes, loads the fragment picture and draws everything; later events redraw all or
 * only the cost. A request first stores a copy of the hero in `before`. When the star count then
 * changes, celebrate passes that copy and the live hero to the success panel.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { PropertyType } from '#config/properties/propertyType'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { Raise } from '../growth/levelOffer'
import { HeroesText } from '../heroesText.table'
import { HeroTab } from '../info/heroTab'
import { drawHeroHeader } from '../widgets/heroHeader'
import { HeroLinkBlock } from '../widgets/heroLinkBlock'
import { HeroStarLayerManger } from '../widgets/heroStarLayerManger'
import { setButtonGray } from '../widgets/offerButton'
import { HeroStarUpItem } from './heroStarUpItem'
import { drawResonance } from './resonanceBlock'
import { snapshotOf } from './starGain'

type View = typeof import('./heroStarUpPanel.view').default

/**
 * Prefix of the node paths in the view; it must equal the name of the box there.
 */
const STAR = 'starUpLayer'
const ROW_STEP = 56
/** Heroes of this quality and above have no universal fragments. */
const UNIQUE_QUALITY = 6
const COST_ICON_SIZE = 40
/** The x of the present stars: beside the next stars, or alone in the middle. */
const BLOCK_X = { beside: 170, alone: 257 }

/** The tab that upgrades a hero's stars with fragments. */
export class HeroUpStarPanel extends HeroTab<View> {
  private currentStars!: HeroStarLayerManger
  private nextStars!: HeroStarLayerManger
  private linkBlock!: HeroLinkBlock
  private rows = new Map<number, HeroStarUpItem>()
  /** The hero's values when the last request was sent. */
  private before: HeroItemInfo | null = null
  /** The picture in the text of the cost; empty until its sheet has loaded. */
  private costIcon = ''

  override initUI(): void {
    const { ui } = this
    this.currentStars = new HeroStarLayerManger(ui[`${STAR}/curBlock/starLayer`])
    this.nextStars = new HeroStarLayerManger(ui[`${STAR}/nextBlock/starLayer`])
    for (const stars of [this.currentStars, this.nextStars]) stars.setShowStarBg(true)
    this.linkBlock = new HeroLinkBlock(ui['linkLayer/pair'])
    // withHero supplies the hero that these handlers take as their argument.
    ui[`${STAR}/upBtn`].addTouchCallBack(this.withHero(this.starUp))
    ui[`${STAR}/addBtn`].addTouchCallBack(this.withHero(this.exchangeFragments))
    for (const [i, id] of PropertyType.getGongFangXueIdList().entries()) {
      const row = new HeroStarUpItem()
      ui[`${STAR}/propLayer`].addNode(row)
      row.setPosition(0, ROW_STEP * i)
      this.rows.set(id, row)
    }
  }

  override initEvent(): void {
    super.initEvent()
    // Forgets a request from an earlier opening, so that its copy can't be taken for the state
    // before a new star.
    this.before = null
    // A change in the items affects only the counts and the button, so the stars and rows are not
    // redrawn.
    this.listen(dataHub.itemInfoList, E.ItemList_Update, this.withHero(this.updateCost))
    this.listen(dataHub.heroInfoList, E.HeroList_Link_Update, this.withHero(this.updateView))
    this.listen(dataHub.gongMingInfo, E.GongMing_Info_Update, this.withHero(this.updateView))
  }

  protected override onSelect(hero: HeroItemInfo): void {
    const { ui } = this
    const isLinkHero = hero.isLinkHero()
    // Star changes have their own event besides the general update, because only they may open the
    // success panel.
    this.listen(hero, E.HeroItemInfo_StarCount_Update, () => this.celebrate(hero))
    ui.linkLayer.setVisible(isLinkHero)
    ui[STAR].setVisible(!isLinkHero)
    // The exchange turns universal fragments into the hero's own, which does not exist for the
    // highest qualities.
    ui[`${STAR}/addBtn`].setVisible(hero.getQuality() < UNIQUE_QUALITY)
    // Must run before updateView: it clears a picture of another fragment, which updateCost would
    // otherwise put beside this hero's cost.
    if (!isLinkHero) this.showFragment(hero)
    this.updateView(hero)
  }

  protected override onHeroUpdate(hero: HeroItemInfo): void {
    this.updateView(hero)
  }

  private updateView(hero: HeroItemInfo): void {
    const { ui } = this
    // A linked hero has no resonance, cost or rows of its own here, so the rest is skipped.
    if (hero.isLinkHero()) {
      ui.gongMingLayer.hide()
      drawHeroHeader(ui.linkLayer, hero, true)
      this.linkBlock.show(hero)
      return
    }
    drawResonance(ui.gongMingLayer, hero)
    ui[`${STAR}/levelLabel`].setString(`Lv.${hero.getLevel()}`)
    this.updateStars(hero)
    this.updateCost(hero)
    // No third argument: the upgraded hero does not exist yet, so the rows estimate the next
    // value.
    for (const [id, row] of this.rows) row.setData(hero, id)
  }

  private updateStars(hero: HeroItemInfo): void {
    const { ui } = this
    const isMax = hero.isMaxStarLv()
    // The added star goes on a copy, since setting it on `hero` would alter the live record that
    // other views read.
    const preview = snapshotOf(hero)
    preview.setStarCount(hero.starCount + 1)
    this.currentStars.setInfo(hero)
    this.nextStars.setInfo(preview)
    ui[`${STAR}/maxImg`].setVisible(isMax)
    // At the top there is no next star. The preview is still filled, but its block and the arrow
    // are hidden.
    for (const name of ['nextBlock', 'starArrow'] as const) ui[`${STAR}/${name}`].setVisible(!isMax)
    // Alone, the 190 wide block is centred in the 704 wide layer: 257 + 95 = 352.
    ui[`${STAR}/curBlock`].setPosition(isMax ? BLOCK_X.alone : BLOCK_X.beside)
    ui[`${STAR}/curBlock/label`].setString(`(${isMax ? text(SharedText.allStars) : text(SharedText.stars, hero.starCount)})`)
    ui[`${STAR}/nextBlock/label`].setString(`(${text(SharedText.stars, preview.starCount)})`)
    ui[`${STAR}/upBtn`].setString(text(isMax ? SharedText.allStars : HeroesText.raiseStar))
  }

  /**
   * Shows the fragment that pays for the star, and prepares its picture for use inside the rich
   * text of the cost. The picture counts as ready only once its sheet has loaded.
   */
  private showFragment(hero: HeroItemInfo): void {
    const { ui } = this
    const fragment = ItemInfo.of(hero.getItemTemplateId())
    showItem(ui[`${STAR}/costPos`], fragment).setCountHide()
    ui[`${STAR}/costNameLabel`].setString(fragment.template?.name ?? '')
    const { template } = fragment
    const picture = template ? managerHub.pathManager.getAtlasOnce(template.sheet_pic, template.pic) : ''
    // The same picture is already loaded, so `costIcon` stays valid and no second load is needed.
    if (!template || picture === this.costIcon) return
    this.costIcon = ''
    // The hidden image keeps the sheet in memory for the text.
    ui[`${STAR}/costSheet`].loadSheetPic(template.sheet_pic, template.pic, () => {
      this.costIcon = picture
      // The first drawing of the cost left the text empty for want of a picture, so it is repeated
      // here.
      this.updateCost(hero)
    })
  }

  private updateCost(hero: HeroItemInfo): void {
    const { ui } = this
    const isMax = hero.isMaxStarLv()
    const [held, cost] = [dataHub.itemInfoList.getItemCount(hero.getItemTemplateId()), hero.getStarCostNum()]
    const costText = shortNumber(cost)
    // An empty `costIcon` stays an empty string, and the whole cost text below then stays empty
    // too, rather than showing a number without its picture.
    const icon = this.costIcon && UIConst.getImageStr(this.costIcon, COST_ICON_SIZE, COST_ICON_SIZE)
    ui[`${STAR}/countLabel`].setString(isMax ? 'Max' : `${shortNumber(held)}/${costText}`)
    // With 15 of 20 fragments the bar stands at 0.75. A cost of 0 counts as full, which avoids a
    // division by zero.
    ui[`${STAR}/costBar`].setPercent(isMax || cost === 0 ? 1 : held / cost)
    // The dot marks the exchange only if the plain check fails and the one with `true` passes; if
    // the star can be gained directly, the dot is on the upgrade button instead.
    ui[`${STAR}/addBtn`].setReddot(!hero.canStarUp() && hero.canStarUp(true))
    ui[`${STAR}/upBtn`].setReddot(hero.canStarUp())
    setButtonGray(ui[`${STAR}/upBtn`], ui[`${STAR}/upBtn/label`], !hero.canStarUp())
    ui[`${STAR}/costLabel`].setVisible(!isMax)
    ui[`${STAR}/costLabel`].setString(icon && icon + costText)
  }

  /**
   * The grey button still reacts to touch, so each obstacle gets its own message here. Only a hero
   * that passes both checks leads to a request.
   */
  private starUp(hero: HeroItemInfo): void {
    const { commonMessageSender, tipsManager } = managerHub
    if (hero.isMaxStarLv()) tipsManager.showFloatDesc(HeroesText.heroStarsAtTop)
    else if (!hero.canStarUp()) tipsManager.showItemNotEnoughTip(hero.getItemTemplateId())
    else {
      // Copied before sending, because the live hero changes in place and its old values would be
      // lost for the comparison.
      this.before = snapshotOf(hero)
      // The request names the star count to reach, not the number of stars to add: a hero with 7
      // stars sends 8.
      commonMessageSender.sendHeroLevelUp(hero.templateId, Raise.star, hero.starCount + 1)
    }
  }

  private celebrate(hero: HeroItemInfo): void {
    // A star change with no request from this tab, or for a hero other than the requested one,
    // opens nothing.
    if (this.before?.templateId === hero.templateId) this.showPanel(PanelId.heroStarUpSuccessPanel, [this.before, hero])
  }

  /**
   * Opens the exchange unless the hero is at its top or a known universal fragment is held zero
   * times. A hero without such an id skips the count and goes straight to the panel.
   */
  private exchangeFragments(hero: HeroItemInfo): void {
    const { tipsManager } = managerHub
    const universal = hero.getWanNengFramentTemplateId()
    if (hero.isMaxStarLv()) tipsManager.showFloatDesc(HeroesText.noExchangeNeeded)
    else if (universal && dataHub.itemInfoList.getItemCount(universal) === 0) tipsManager.showItemNotEnoughTip(universal)
    else this.showPanel(PanelId.heroFragmentExchangePanel, hero)
  }
}
