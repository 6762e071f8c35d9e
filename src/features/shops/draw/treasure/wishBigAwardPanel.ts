import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'

type View = typeof import('./wishBigAwardPanel.view').default
type Params = PanelParams['wishBigAwardPanel']

interface Prize {
  item: ItemInfo
  isChosen?: boolean
  /** Called by a tap. Without it, a tap opens the item's tip. */
  choose?: () => void
}

class WishBigAwardItem extends rowsIn<View>('wishBigAwardPanel').item<Prize> {
  override resetView(): void {
    const { ui } = this
    const { item, isChosen = false, choose } = this.data
    const cell = showItem(ui.gridPos, item)
    cell.setCountHide()
    if (choose) cell.addTouchCallBack(choose)
    ui.nameLabel.setString(item.getItemName())
    ui.countLabel.setString(`X${item.getCount()}`)
    ui.mask.setVisible(isChosen)
    ui.tick.setVisible(isChosen)
  }
}

/** Chooses the grand prize of a treasure hunt. */
export class WishBigAwardPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  override initEvent(): void {
    this.listen(dataHub.treasureLotteryInfo, EventType.TreasureLottery_UpdateBigAward, this.updateView)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this.updateView()
  }

  updateView(): void {
    const activityType = this.params?.[0] ?? 0
    const { bigAwardInfo, awardArr, awardIdArr } = dataHub.treasureLotteryInfo.getReplaceBigAward(activityType)
    const prizes = awardArr.map((item, i) => ({
      item,
      isChosen: item.tempId === bigAwardInfo?.tempId,
      choose: () => awardIdArr[i] && managerHub.treasureLotteryMessageSender.sendReceiveBigAward(activityType, awardIdArr[i]),
    }))
    showLines(this.ui.prizePos, bigAwardInfo ? [{ item: bigAwardInfo }] : [], WishBigAwardItem, 151)
    this.ui.itemList.setRows(prizes, WishBigAwardItem, { align: 'center', scrollTo: 'same' })
  }
}
