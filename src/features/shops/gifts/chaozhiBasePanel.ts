import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'

type View = typeof import('./chaozhiBasePanel.view').default

const TAB_STEP = 174
const TABS: Readonly<Record<number, { label: string; isOpen(): boolean }>> = {
  [PanelId.firstRechargePanel]: { label: '首充豪礼', isOpen: () => dataHub.chaozhiGiftInfo.firstRechargeIsOpen },
  [PanelId.chaozhiGiftPanel]: { label: '超值礼包', isOpen: () => dataHub.chaozhiGiftInfo.getChaozhiIsOpen() },
}

class GiftTab extends rowsIn<View>('chaozhiBasePanel').tabBtn<{ panelId: number; isSelected: boolean }> {
  override initUI(): void {
    this.addTouchCallBack(() => managerHub.uiManager.showPanel(this.data.panelId))
    this.registerRedDotIds(configHub.redDotId.getPopsByPanelId(this.data.panelId), true)
  }

  override resetView(): void {
    this.ui.label.setString(TABS[this.data.panelId].label)
    this.ui.bg2.setVisible(this.data.isSelected)
  }
}

/** The host of the first recharge and the value gift. */
export class ChaozhiBasePanel extends BasePanel<View> {
  override __isTabPanel = true
  private groupIds: readonly number[] = []
  private tabs: GiftTab[] = []

  override initEvent(): void {
    this.listen(dataHub.chaozhiGiftInfo, EventType.ChaozhiGift_Info, this.addValueGiftTab)
  }

  override createBtnViewList(groupIds: readonly number[]): void {
    this.groupIds = groupIds
    this.panelIdList = groupIds.filter(id => TABS[id]?.isOpen())
    const tabs = this.panelIdList.map(panelId => ({ panelId, isSelected: panelId === this.curPanelId }))
    this.tabs = showLines(this.ui.btnLayer, tabs, GiftTab, TAB_STEP)
  }

  override setCurPanelId(panelId: number): void {
    super.setCurPanelId(panelId)
    for (const tab of this.tabs) tab.setData({ ...tab.data, isSelected: tab.data.panelId === panelId })
    this.ui.btnLayer.setZTop()
  }

  override updateLayer(): void {
    this.ui.btnLayer.setZTop()
    this.ui['chaozhiBasePanel-di'].setZButtom()
  }

  private addValueGiftTab(): void {
    if (this.panelIdList?.length === 1 && this.panelIdList[0] === PanelId.firstRechargePanel)
      this.createBtnViewList(this.groupIds)
  }
}
