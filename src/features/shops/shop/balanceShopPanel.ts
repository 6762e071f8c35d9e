/*
 * A variant of the normal shop panel whose refresh button depends on a single VIP privilege count.
 * It replaces the caption and the click handler, so the question and the gold check of
 * NormalShopPanel are never reached from the button, while the count of used refreshes is
 * inherited.
 */
import { RedDot } from '#config/redDots/redDotId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { ShopsText } from '../shopsText.table'
import { NormalShopPanel } from './normalShopPanel'
import { ShopType } from './shopType'

const [NEEDS_VIP, MORE_AT_NEXT_LEVEL, NO_REFRESH_LEFT] = [
  ShopsText.refreshesFromVip,
  ShopsText.refreshesWithVip,
  ShopsText.noShopRefreshToday,
]

const refreshesAt = (vipLevel?: number) =>
  configHub.vipTemplateList.getPrivilegeCountByType(configHub.privilegeTemplateList.Type_Balance, vipLevel)

/** A shop that can only be refreshed with a VIP privilege, free of charge and without confirmation. */
export class BalanceShopPanel extends NormalShopPanel {
  protected override _shopId = ShopType.Shop_Balance
  protected override readonly autoBuyDotId = RedDot.shopAutoListVipFourRed2

  override resetView(): void {
    super.resetView()
    dataHub.shopInfo.setOpenBalancePanel()
  }

  protected override get refreshCaption(): string {
    const count = refreshesAt()
    // With 3 refreshes granted and 1 used, the caption ends in 2次. Without the privilege no number
    // is shown.
    return count === 0 ? text(ShopsText.refresh) : `${text(ShopsText.refresh)}:${count - this.freeRefreshesUsed}次`
  }

  override onRefreshClick(): void {
    const { privilegeTemplateList: privileges, vipTemplateList: levels } = configHub
    const { tipsManager } = managerHub
    const count = refreshesAt()
    // A count of 0 means the privilege is missing, so the player is told the VIP level it needs
    // instead of being told that the refreshes are used up.
    if (count === 0) {
      const type = privileges.Type_Balance
      tipsManager.showFloatDesc(NEEDS_VIP, levels.getNeedVipLvByPrivilegeType(type), privileges.getList(type)[0]?.data)
    } else if (count > this.freeRefreshesUsed) managerHub.shopMessageSender.sendGoldRefresh(this._shopId)
    else {
      const nextLevel = dataHub.selfPlayerInfo.getVipLv() + 1
      // If this level grants 2 and the next grants 5, the message promises 3 more.
      const more = refreshesAt(nextLevel) - count
      if (more > 0) tipsManager.showFloatDesc(MORE_AT_NEXT_LEVEL, nextLevel, more)
      else tipsManager.showFloatDesc(NO_REFRESH_LEFT)
    }
  }
}
