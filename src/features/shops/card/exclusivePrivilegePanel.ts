import { EventType } from '#config/eventType.table'
import { drawPackButton } from '#features/payments/pack/packRow'
import { configHub, dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { cardButton, cardState, tapCard } from './cardOffer'
import { ExclusivePrivilegeCardItem } from './exclusivePrivilegeCardItem'

type View = typeof import('./exclusivePrivilegePanel.view').default

/** The first three rows of the card table; the fourth is the free gift. */
const CARD_TYPES = [1, 2, 3]
const SCROLL_STEP = 100

/** Scroll position that shows the player's first card if its award can be claimed. */
function firstOffset(): number {
  const first = CARD_TYPES.find(type => dataHub.wonderActivityInfo.getPrivilegeDataByType(type))
  return first && cardState(first) === 'claim' ? SCROLL_STEP * (first - 1) : 0
}

/** The three privilege cards, and the free daily gift. */
export class ExclusivePrivilegePanel extends BasePanel<View> {
  override __isZButtom = true
  private hasScrolled = false

  override initUI(): void {
    this.ui.btn.addTouchCallBack(() => tapCard(configHub.privilegeCardTemplateList.CardType_DailyFree))
  }

  override initEvent(): void {
    this.listen(dataHub.wonderActivityInfo, EventType.Privilege_Info_Update, this.resetView)
  }

  override resetView(): void {
    const { ui } = this
    const table = configHub.privilegeCardTemplateList
    const rows = table.getList()
    const stateOf = (type: number) => dataHub.wonderActivityInfo.getPrivilegeState(type)
    const cards = rows.slice(0, CARD_TYPES.length).sort((a, b) => stateOf(a.type) - stateOf(b.type) || a.type - b.type)
    ui.cardList.setRows(cards, ExclusivePrivilegeCardItem, { scrollTo: 'same' })
    if (!this.hasScrolled) ui.cardList.jumpToPos(0, firstOffset())
    this.hasScrolled = true
    ui.freeList.setItems(table.getListByOpenDay(rows[CARD_TYPES.length]?.dailyAward ?? []))
    drawPackButton(ui, cardButton(table.CardType_DailyFree))
  }
}
