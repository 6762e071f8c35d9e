import { EventType } from '#config/eventType.table'
import { configHub, dataHub } from '#hubs'
import { ActivityListPanel } from '../pages/activityListPanel'
import { PackRow } from '../pages/activityRow'
import { addPurse } from '../pages/decorations'
import type { ActivityRecord } from '../week/activityRecords'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { sortedPacks } from '../week/packRules'

type View = typeof import('./gemGiftPanel.view').default

/** What the countdown shows while the activity is not known. */
const UNKNOWN_SEC = 100_000

class GemGiftItem extends PackRow {
  static override readonly prefab = 'resources/ui/gemGiftPanel/gemGiftPanel_item.lh'
}

/** The packs that are sold beside the gem race. */
export class GemGiftPanel extends ActivityListPanel<View> {
  protected initView(): void {
    this._activeType = A.Type_GemGift
    this.countDown.start(UNKNOWN_SEC, null, this.timeEndCb, null, this)
    addPurse(this, this.ui['topView/moneyLayer1'], this.ui['topView/moneyLayer2'])
  }

  /** The page is stretched to the screen instead of centred, so the banner need not move. */
  protected override updateAdaption(): void {
    this.ui.bg.doAdaptSize()
    this.ui.listView.doAdaptSize()
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, EventType.WeekActive_GiftInfo, this.updateView)
  }

  protected drawList({ type, value }: ActivityRecord): boolean {
    const packs = sortedPacks(configHub.weekActivityGiftTemplateList.getList(type, value))
    this.ui.listView.setRows(packs, GemGiftItem, { scrollTo: 0 })
    return true
  }
}
