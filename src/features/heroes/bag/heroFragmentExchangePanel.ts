import { EventType } from '#config/eventType.table'
import { strSplitToInt } from '#core/text/numberText'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { BaseCountBarUnit } from '#ui/widgets/baseCountBarUnit'
import { HeroesText } from '../heroesText.table'

type View = typeof import('./heroFragmentExchangePanel.view').default

/** Exchanges universal fragments for fragments of one hero, which is the parameter. */
export class HeroFragmentExchangePanel extends BasePanel<View, HeroItemInfo> {
  private chooser: BaseCountBarUnit | null = null

  private get universalId(): number {
    return this.params.getWanNengFramentTemplateId() ?? 0
  }

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui['exchangeBtn/label'].setStringById(HeroesText.exchange)
    this.ui.exchangeBtn.addTouchCallBack(this.exchange, this)
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateCounts)
  }

  override setParams(hero?: HeroItemInfo | null): void {
    super.setParams(hero)
    this.ui.descLabel.setStringById(HeroesText.exchangeFragments, this.params.getName())
    this.updateCounts()
  }

  private updateCounts(): void {
    const { ui, params: hero } = this
    const { itemInfoList: bag } = dataHub
    const missing = Math.max(hero.getStarCostNum() - bag.getItemCount(hero.getItemTemplateId()), 0)
    const held = bag.getItemCount(this.universalId)
    showItem(ui.itemPos1, ItemInfo.of(hero.getItemTemplateId(), missing)).setCountLabel(missing)
    showItem(ui.itemPos2, ItemInfo.of(this.universalId, held)).setCountLabel(held)
    ui.needLabel.setStringById(HeroesText.fragmentsToStar, missing)
    ui.exchangeBtn.setCommonSkin(held > 0 ? 'btn_green' : 'btn_grey')
    if (this.chooser) return
    this.chooser = this.own(new BaseCountBarUnit(ui.countBar))
    this.chooser.setCurCount(Math.min(Math.max(missing, 1), held))
    this.chooser.setMaxCount(held)
  }

  private exchange(): void {
    const { awardTemplateList, itemtemplateList } = configHub
    const amount = this.chooser?.getCurCount() ?? 0
    const universal = dataHub.itemInfoList.getItemInfoByTempId(this.universalId, itemtemplateList.BAG_TYPE_Gift)
    if (amount === 0 || !universal) {
      managerHub.tipsManager.showItemNotEnoughTip(this.universalId)
      return
    }
    const fragmentId = this.params.getItemTemplateId()
    const awardId = strSplitToInt(universal.template?.property, '|').find(
      id => awardTemplateList.getItem(id)?.item_id === fragmentId,
    )
    managerHub.bagMessageSender.sendUseChooseItem(
      itemtemplateList.BAG_TYPE_Gift,
      universal.id,
      awardId ? [[awardId, amount]] : [],
    )
    this.closePanel()
  }
}
