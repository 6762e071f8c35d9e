/*
 * Defines the shop panels that need little more than a shop id, with everything else coming from
 * TotalShopPanel. The three leader shops share a base class that also changes the picture and
 * clears a red dot.
 */
import { RedDot } from '#config/redDots/redDotId.table'
import { managerHub } from '#hubs'
import { ShopType } from './shopType'
import { TotalShopPanel } from './totalShopPanel'

export class TenTemplesPanel extends TotalShopPanel {
  protected _shopId = ShopType.Shop_TenTemples
}

export class XinWenShopPanel extends TotalShopPanel {
  protected _shopId = ShopType.Shop_XinWen
}

export class PointsShopPanel extends TotalShopPanel {
  protected _shopId = ShopType.Shop_PointsCoin
}

/** A mystery shop of the leader copy. Its red dot goes out when the player opens it. */
abstract class LeaderCopyShopTab extends TotalShopPanel {
  /**
   * Each tab names its own dot, so opening one shop leaves the dots of the other two lit.
   */
  protected abstract readonly redDotId: number

  override initUI(): void {
    super.initUI()
    this.ui['top/role'].loadOutPic('resources/ui/outPic/leaderCopyShopBg.png')
    // Done in initUI and not in resetView, so resetting the view does not clear a dot that was lit
    // later.
    managerHub.redDotManager.changePopCount(this.redDotId, 0)
  }
}

export class LeaderCopyShop1Panel extends LeaderCopyShopTab {
  protected _shopId = ShopType.Leader_Shop1
  protected readonly redDotId = RedDot.leaderShop1
}

export class LeaderCopyShop2Panel extends LeaderCopyShopTab {
  protected _shopId = ShopType.Leader_Shop2
  protected readonly redDotId = RedDot.leaderShop2
}

export class LeaderCopyShop3Panel extends LeaderCopyShopTab {
  protected _shopId = ShopType.Leader_Shop3
  protected readonly redDotId = RedDot.leaderShop3
}
