import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { ActivityTypeId as A } from './activityTypeId.table'

interface EventPage {
  panelId: number
  /** The activity behind the page. */
  type: number
  redDotId: number
}

/** The pages of an event that runs beside a war: its gift packs, its targets and its pass. */
class EventPages {
  constructor(
    private readonly gift: EventPage,
    private readonly target: EventPage,
    private readonly pass: EventPage,
  ) {}

  private get all(): EventPage[] {
    return [this.gift, this.target, this.pass]
  }

  isOpen(panelId: number): boolean {
    const page = this.all.find(one => one.panelId === panelId)
    return page !== undefined && isSystemOpen(panelId) && dataHub.activityInfo.getLeftTime(page.type) > 0
  }

  isSomeOpen(): boolean {
    return this.all.some(page => this.isOpen(page.panelId))
  }

  /** The first page with a red dot. */
  panelToOpen(): number {
    const { popCounts } = managerHub.redDotManager
    return (this.all.find(page => (popCounts.get(page.redDotId) ?? 0) > 0) ?? this.gift).panelId
  }

  areAllRunning(): boolean {
    return this.all.every(page => dataHub.activityInfo.getSysOpen(page.type))
  }

  clearDots(): void {
    for (const page of this.all) show(page, false)
  }

  showGiftDot(): void {
    show(this.gift, dataHub.activityInfo.getGiftRed(this.gift.type))
  }

  showTargetDot(): void {
    const { activityInfo } = dataHub
    const [record] = activityInfo.getTargetInfoByType(this.target.type) ?? []
    show(this.target, activityInfo.getTargetRed(this.target.type, record))
  }

  showPassDot(): void {
    show(this.pass, true)
  }
}

const show = ({ redDotId }: EventPage, shown: boolean) => managerHub.redDotManager.show(redDotId, shown)

export const farmPages = new EventPages(
  { panelId: P.farmActivityGiftPanel, type: A.Type_ZhuanYuangGift, redDotId: R.farmActivityGift },
  { panelId: P.farmActivityTargetPanel, type: A.Type_ZhuangYuanTarget, redDotId: R.farmActivityTarget },
  { panelId: P.farmActivityBaoDianPanel, type: A.ProgressAward_ZhuangYuan, redDotId: R.farmActivityBaodian },
)

export const islandPages = new EventPages(
  { panelId: P.zhengBaActivityGiftPanel, type: A.Type_islandwarGift, redDotId: R.zhengBaActivityGift },
  { panelId: P.zhengBaActivityTargetPanel, type: A.Type_islandwarTarget, redDotId: R.zhengBaActivityTarget },
  { panelId: P.tianYuzhengBaBaoDianPanel, type: A.ProgressAward_islandwarBaoDian, redDotId: R.zhengBaActivityBaodian },
)
