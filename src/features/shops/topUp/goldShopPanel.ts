import { EventType } from '#config/eventType.table'
import { shortNumber } from '#core/text/sharedTexts'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ShopsText } from '../shopsText.table'
import { ProductItem } from './productItem'
import { ProductPanel } from './productPanel'

type View = typeof import('./goldShopPanel.view').default

/** VIP experience for each currency unit paid. */
const EXP_PER_UNIT = 10
const [TO_NEXT_LEVEL, AT_TOP_LEVEL] = [ShopsText.rechargeToVip, ShopsText.vipAtTop]

class GoldShopItem extends ProductItem {
  static override readonly prefab = 'resources/ui/goldShopPanel/goldShopPanel_item.lh'

  protected get picture(): string {
    return `resources/ui/goldShopPanel/goldShopPanel/zuanshi${this.index + 1}.png`
  }

  protected get bonusText(): string {
    return this.data.description
  }
}

/** Sells diamonds for money, below the progress to the next VIP level. */
export class GoldShopPanel extends ProductPanel<View> {
  override initUI(): void {
    this.showProducts(this.ui.itemList, RechargeFamily.Type_Gold, GoldShopItem)
  }

  override initEvent(): void {
    this.listen(dataHub.selfPlayerInfo, EventType.Vip_Info_Update, this.updateVipLayer)
  }

  override resetView(): void {
    this.updateVipLayer()
  }

  itemClickHandle(cell: ProductItem): void {
    managerHub.rechargeManager.showPay(cell.getData(), 0)
  }

  updateVipLayer(): void {
    const { ui } = this
    const levels = configHub.vipTemplateList
    const level = dataHub.selfPlayerInfo.getVipLv()
    const exp = dataHub.selfPlayerInfo.getVipExp()
    const units = (value: number) => Math.floor(value / EXP_PER_UNIT)
    ui['vipLayer/levelLabel'].setString(level)
    if (!levels.getItem(level + 1)) {
      ui['vipLayer/nextLabel'].setStringById(AT_TOP_LEVEL)
      ui['vipLayer/bar'].setPercent(1)
      ui['vipLayer/barLabel'].setString(`${units(levels.getItem(level - 1)?.exp ?? 0)}/Max`)
      return
    }
    const goal = levels.getItem(level)?.exp ?? 0
    const missing = shortNumber(Math.ceil((goal - exp) / EXP_PER_UNIT))
    ui['vipLayer/nextLabel'].setStringById(TO_NEXT_LEVEL, missing, `VIP${level + 1}`)
    ui['vipLayer/bar'].setPercentNum(exp, goal)
    ui['vipLayer/barLabel'].setString(`${units(exp)}/${units(goal)}`)
  }
}
