import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { ShopsText } from '../../shopsText.table'
import { heroOf } from './heroCards'

type View = typeof import('./customTenRewardPanel.view').default

const ENTRY_MS = 500

class CustomTenRewardItem extends rowsIn<View>('customTenRewardPanel').item<ItemInfo> {
  override resetView(): void {
    const { ui, data } = this
    showItem(ui.gridPos, data).setCountHide()
    ui.nameLabel.setString(data.getItemName())
    ui.nameLabel.setQuaityColor(data.getQuality(), true, true)
    ui.newMark.setVisible(!dataHub.heroInfoList.getHeroItemInfo(heroOf(data) ?? 0))
    this.setAnchor(0.5, 0.5)
    this.playScaleAnim(0.8, 1, ENTRY_MS)
    this.playAlphaAnim(0, 1, ENTRY_MS)
  }
}

/** The ten heroes of one slot, with the button to keep them. */
export class CustomTenRewardPanel extends BasePanel<View, number> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.backBtn.addTouchCallBack(this.closePanel, this)
    this.ui.keepBtn.addTouchCallBack(this.onKeepClick, this)
  }

  override setParams(slot?: number | null): void {
    super.setParams(slot)
    this.ui.itemList.setRows(dataHub.customTenDrawInfo.getDrawList(this.params) ?? [], CustomTenRewardItem, { align: 'center' })
  }

  private onKeepClick(): void {
    const gate = dataHub.customTenDrawInfo.getNextGetRewardGate()
    const slot = this.params + 1
    if (dataHub.selfPlayerInfo.currentGateId < gate) managerHub.tipsManager.showFloatDesc(ShopsText.takeGroupFromGate, gate)
    else managerHub.tipsManager.showDialogTip(text(ShopsText.takeGroupQuestion), () => this.keep(slot), null, this)
  }

  private keep(slot: number): void {
    managerHub.customTenDrawMessageSender.sendGetReward(slot)
    this.closePanel()
  }
}
