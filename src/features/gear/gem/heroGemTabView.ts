import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { HeroTab } from '#features/heroes/info/heroTab'
import { drawHeroHeader } from '#features/heroes/widgets/heroHeader'
import { configHub, dataHub, managerHub } from '#hubs'
import { GEM_PLACES, type HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { GearText } from '../gearText.table'
import { propertyLine } from '../widgets/gearTipBlocks'
import { showItemName } from '../widgets/itemName'
import { betterGemFor, gemPropertiesOf, isTopGem } from './gemRules'
import { openGemUpgrade } from './gemTipPanel'
import { HeroGemItem } from './heroGemItem'

type View = typeof import('./heroGemTabView.view').default

const UPGRADE = 'upView/upgradeLayer'

/** The tab of a hero's four gems. */
export class HeroGemTabView extends HeroTab<View> {
  private cells: HeroGemItem[] = []
  private _curSelectGem: HeroGemItem | null = null

  override initUI(): void {
    const { ui } = this
    this.cells = GEM_PLACES.map(place => {
      const cell = new HeroGemItem(ui[`upView/gem${place}`])
      ui[`upView/gem${place}`].addTouchCallBack(this.withHero(hero => this.onGemItemClick(hero, place)))
      return cell
    })
    ui['upView/blank'].addTouchCallBack(this.cancelSelect, this)
    ui[`${UPGRADE}/upgradeBtn`].addTouchCallBack(() => this.selectedGem && openGemUpgrade(this.selectedGem))
    ui['upView/wearingBtn'].addTouchCallBack(this.withHero(this.onWearingBtnClick))
    ui['upView/propertyBtn'].addTouchCallBack(this.withHero(this.showTotals))
    ui['upView/bagBtn'].addTouchCallBack(() => this.showPanel(PanelId.bagPanel, [configHub.itemtemplateList.BAG_TYPE_GEM]))
    ui['upView/infoBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(GearText.gemRules), title: text(GearText.gemRulesTitle) }),
    )
  }

  override initEvent(): void {
    super.initEvent()
    this.listen(dataHub.gemInfoList, EventType.Gem_RedDot_Update, this.withHero(this.updateRedDot))
  }

  private get selectedGem(): ItemInfo | null {
    const place = this._curSelectGem?.getPlace()
    return (place && this._curHeroInfo?.getGem(place)) || null
  }

  // ---- drawing

  protected override onSelect(hero: HeroItemInfo): void {
    for (const place of GEM_PLACES) this.cells[place - 1].setHeroGem(hero.templateId, place)
    this.cancelSelect()
    this.updateView(hero, true)
  }

  protected override onHeroUpdate(hero: HeroItemInfo): void {
    this.updateView(hero, this._curSelectGem !== null && this.selectedGem === null)
  }

  private updateView(hero: HeroItemInfo, reselects: boolean): void {
    drawHeroHeader(this.ui.upView, hero)
    for (const cell of this.cells) cell.onHeroGemUpdate()
    const firstPlace = GEM_PLACES.find(place => hero.getGem(place))
    if (!firstPlace) this.cancelSelect()
    else if (reselects) this.select(this.cells[firstPlace - 1])
    this.updateRedDot(hero)
  }

  private updateRedDot(hero: HeroItemInfo): void {
    for (const place of GEM_PLACES) {
      const worn = hero.getGem(place)
      const hasDot = !!betterGemFor(hero, place) || (!!worn && dataHub.gemInfoList.canGemUpgrade(worn))
      this.ui[`upView/gem${place}`].setReddot(hasDot)
    }
    this.updateUpgradeLayer()
  }

  private updateUpgradeLayer(): void {
    const { ui, selectedGem: gem } = this
    const wearsAny = GEM_PLACES.some(place => this._curHeroInfo?.getGem(place))
    ui['upView/noEquipLabel'].setVisible(!wearsAny)
    ui['upView/hintLabel'].setVisible(wearsAny && !gem)
    ui[UPGRADE].setVisible(gem !== null)
    if (!gem) return
    showItemName(ui[`${UPGRADE}/nameLabel`], gem)
    ui[`${UPGRADE}/propLabel`].setString(gemPropertiesOf(gem).map(propertyLine).join('  '))
    ui[`${UPGRADE}/upgradeBtn`].setString(text(isTopGem(gem) ? SharedText.levelAtTop : SharedText.upgrade))
    ui[`${UPGRADE}/upgradeBtn`].setGray(isTopGem(gem))
    ui[`${UPGRADE}/upgradeBtn`].setReddot(dataHub.gemInfoList.canGemUpgrade(gem))
  }

  // ---- taps

  private select(cell: HeroGemItem | null): void {
    this._curSelectGem?.setSelected(false)
    this._curSelectGem = cell
    cell?.setSelected(true)
    this.updateUpgradeLayer()
  }

  private cancelSelect(): void {
    this.select(null)
  }

  private onGemItemClick(hero: HeroItemInfo, place: number): void {
    const cell = this.cells[place - 1]
    if (!hero.getGem(place)) this.showPanel(PanelId.gemEquipPanel, { heroId: hero.templateId, place })
    else if (cell.getIsSelected()) cell.showTips()
    else this.select(cell)
  }

  private onWearingBtnClick(hero: HeroItemInfo): void {
    const better = GEM_PLACES.flatMap(place => betterGemFor(hero, place) ?? [])
    for (const gem of better) managerHub.equipMessageSender.sendGemEquip(gem.id, hero.templateId)
    managerHub.tipsManager.showFloatDesc(better.length > 0 ? GearText.bestGemsSet : GearText.noBetterGems)
  }

  private showTotals(hero: HeroItemInfo): void {
    this.showPanel(PanelId.gemPropertyPanel, [
      GEM_PLACES.flatMap(place => gemPropertiesOf(hero.getGem(place))),
      text(SharedText.gemTotals),
    ])
  }
}
