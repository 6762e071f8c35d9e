/*
 * Extends the purchase dialog with a list of ways to get the item. setParams offers the goods or
 * falls back to copper, then updateView reads _itemId to choose between two layouts and fill the
 * list. A row runs its trigger and closes the panel.
 */
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Trigger } from '#config/panels/trigger'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { waysToGet } from '#ui/getPath/waysToGet'
import type { Nodes } from '#ui/kit/components'
import { rowsIn } from '#ui/kit/listRow'
import { BuyPanel } from './buyPanel'
import type { BuyParams } from './panels'

type View = typeof import('./buyGetPanel.view').default

/**
 * Only the difference between the two waysTop values is used, not their distance from the top of
 * the view.
 */
const WITH_PURCHASE = { height: 985, waysTop: 676 }
const WAYS_ONLY = { height: 800, waysTop: 500 }

class BuyGetItemView extends rowsIn<View>('buyGetPanel').itemView<Trigger> {
  override initUI(): void {
    this.ui.goBtn.addTouchCallBack(this.onGoClick, this)
  }

  override resetView(): void {
    this.ui.label.setString(this.data.descript)
    this.ui.icon.loadSheetPic(...managerHub.pathManager.getPlainGetPathIconPath(this.data.action))
  }

  private onGoClick(): void {
    managerHub.triggerManager.doHandler(this.data)
    managerHub.uiManager.closePanel(PanelId.buyGetPanel)
  }
}

/** Sells an upgrade stone and lists the other ways to get it. Copper can't be bought, so only the ways are shown. */
export class BuyGetPanel extends BuyPanel {
  /**
   * Must start as the layout in which the view is drawn, because updateView moves the ways
   * relative to it.
   */
  private layout = WITH_PURCHASE

  override get ui(): Nodes<View> {
    return super.ui as Nodes<View>
  }

  override initUI(): void {
    super.initUI()
    this.ui['getLayer/list'].setArrow(null, this.ui['getLayer/arrow'])
  }

  /**
   * Does not call the inherited setParams, which would close the panel when the goods are missing.
   */
  override setParams(params?: BuyParams | null): void {
    if (!params || !this.offerGoods(params)) this.showOffer(ItemId.MONEY_ITEMID_COOPER, 0)
    this.updateView()
  }

  updateView(): void {
    const { ui } = this
    const isCopper = this._itemId === ItemId.MONEY_ITEMID_COOPER
    const layout = isCopper ? WAYS_ONLY : WITH_PURCHASE
    ui.titleLabel.setString(isCopper ? '获取' : text(SharedText.buy))
    ui.layer1.setVisible(!isCopper)
    ui.buyBtn.setVisible(!isCopper)
    ui.bg.setSize(null, layout.height)
    // The first change to copper moves the ways by 500 - 676 = -176. A second call with the same
    // layout moves them by 0, which holds only because the layout is stored right after.
    ui.getLayer.doMove(0, layout.waysTop - this.layout.waysTop)
    this.layout = layout
    ui['getLayer/list'].setRows(waysToGet(this._itemId), BuyGetItemView)
  }

  override dispose(): void {
    // These fields belong to dataHub and outlive the panel, so they are reset when it goes.
    dataHub.timeLimitGiftInfo.isCanSendLimitGift = false
    dataHub.timeLimitGiftInfo.sendLimitGiftId = 0
    super.dispose()
  }
}
