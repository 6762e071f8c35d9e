import { isSystemOpen } from '#config/guide/openRules'
import { dataHub, managerHub } from '#hubs'
import { activities as A, type AnyActivity } from './activityTypeId.table'

interface EventPage {
  page: number
  /** The activity behind the page. */
  type: number
  dot: number
}

/** Whether the war beside which a page runs is on; always for pages without one. */
export function isWarOn(war: AnyActivity['war']): boolean {
  if (war === 'island') return dataHub.islandwarInfo.currentStage !== 1
  return war !== 'farm' || dataHub.farmInfo.isInActivityRedDotTime()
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
    const page = this.all.find(({ page: id }) => id === panelId)
    return page !== undefined && isSystemOpen(panelId) && dataHub.activityInfo.getLeftTime(page.type) > 0
  }

  isSomeOpen(): boolean {
    return this.all.some(page => this.isOpen(page.page))
  }

  /** The first page with a red dot. */
  panelToOpen(): number {
    const { popCounts } = managerHub.redDotManager
    return (this.all.find(page => (popCounts.get(page.dot) ?? 0) > 0) ?? this.gift).page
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

const show = ({ dot }: EventPage, shown: boolean) => managerHub.redDotManager.show(dot, shown)

export const farmPages = new EventPages(A.Type_ZhuanYuangGift, A.Type_ZhuangYuanTarget, A.ProgressAward_ZhuangYuan)

export const islandPages = new EventPages(A.Type_islandwarGift, A.Type_islandwarTarget, A.ProgressAward_islandwarBaoDian)
