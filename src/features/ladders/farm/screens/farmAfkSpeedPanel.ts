import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { BaseCountBarUnit } from '#ui/widgets/baseCountBarUnit'
import { LaddersText } from '../../laddersText.table'
import { HOURGLASS_HOURS, heldFarm, hourlyOutput } from '../farmRules'
import { addItemTip, drawFarmName } from './farmWidgets'

type View = typeof import('./farmAfkSpeedPanel.view').default

/** Looked up at each use, since a new log-in replaces the bag's records. */
const speedItem = () => dataHub.itemInfoList.getItemInfoByTempId(ItemId.FARM_AFK_ITEM_ID)

/** Exchanges speed items for some hours of output of the player's farm. */
export class FarmAfkSpeedPanel extends BasePanel<View> {
  private chooser!: BaseCountBarUnit
  private hourly = { score: 0, coin: 0 }

  override initUI(): void {
    const { ui } = this
    this.initFrame('centerLayer/bg', 'centerLayer/DTSKDtips01dagban')
    this.chooser = this.own(new BaseCountBarUnit(ui['centerLayer/comLayer']))
    this.chooser.setPressClick(true)
    this.chooser.setListner(this.drawGain, this)
    addItemTip(ui['topLayer/tili'], ItemId.FARM_AFK_ITEM_ID)
    ui['topLayer/addBtn'].addTouchCallBack(this.openGifts, this)
    ui['centerLayer/btn'].addTouchCallBack(this.use, this)
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.drawCount)
  }

  override setParams(params?: unknown): void {
    super.setParams(params)
    const farm = heldFarm()
    if (farm) {
      this.hourly = hourlyOutput(farm)
      drawFarmName(this.ui['centerLayer/farmLabel'], farm.quality)
    }
    this.chooser.setCurCount(0)
    this.drawCount()
  }

  private drawCount(): void {
    const count = speedItem()?.count ?? 0
    this.ui['topLayer/countLabel'].setString(count)
    this.chooser.setMaxCount(count)
  }

  private drawGain(): void {
    const hours = HOURGLASS_HOURS * this.chooser.getCurCount()
    const gains = [
      ['centerLayer/cell1', ItemId.FARM_SCORE_ID, this.hourly.score * hours],
      ['centerLayer/cell2', ItemId.FARM_COIN_ID, this.hourly.coin * hours],
    ] as const
    for (const [cell, itemId, count] of gains)
      showItem(this.ui[cell], ItemInfo.of(itemId, count)).setCountLabel(shortNumber(count))
  }

  private openGifts(): void {
    this.showPanel(PanelId.farmActivityGiftPanel as number)
    this.closePanel()
  }

  private use(): void {
    const item = speedItem()
    if (item) managerHub.bagMessageSender.sendUseItem(item.bagType, item.id, this.chooser.getCurCount())
    else managerHub.tipsManager.showFloatDesc(LaddersText.hourglassesLacking)
    this.closePanel()
  }
}
