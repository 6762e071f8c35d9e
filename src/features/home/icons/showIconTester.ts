import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { configHub, dataHub } from '#hubs'
import { IconEventTarget } from './iconEventTarget'
import { IconId } from './iconId.table'
import { iconTests } from './iconTests.table'

/** The group of offers, which is hidden during an app-store review. */
const OFFER_GROUP = 2

/** The visibility check of one icon, repeated after each of its events. */
class IconTesterItem {
  constructor(
    readonly iconId: number,
    private readonly target: object | undefined,
    private readonly test: (() => boolean) | undefined,
    owner: ShowIconTester,
  ) {
    for (const events of owner.getTargetList(iconId) ?? []) events.addEventListener(this.updateSingleIcon, this)
  }

  isCanShow(): boolean {
    return !!this.target && !!this.test?.call(this.target)
  }

  updateSingleIcon(): void {
    dataHub.iconInfo.retest(this.iconId)
  }
}

/** Decides which icons the main screen shows. */
export class ShowIconTester {
  private readonly _testerInfoList = new Map<number, IconTesterItem>()
  private readonly _targetDcit = new Map<number, IconEventTarget[]>()

  constructor() {
    for (const { iconId, target, test, sources } of iconTests()) {
      const targets = sources.map(([source, ...events]) => new IconEventTarget(iconId, source, events))
      if (targets.length > 0) this._targetDcit.set(iconId, targets)
      this._testerInfoList.set(iconId, new IconTesterItem(iconId, target, test, this))
    }
  }

  getTargetList(iconId: number): readonly IconEventTarget[] | undefined {
    return this._targetDcit.get(iconId)
  }

  /** An icon without a check of its own shows while the panel of its link is open to the player. */
  isCanShowById(iconId: number): boolean {
    const row = configHub.iconTemplateList.getInfo(iconId)
    if (!row) return false
    const isOpen = this._testerInfoList.get(iconId)?.isCanShow() ?? isSystemOpen(Number(row.trigger.split('$')[1]) || 0)
    return isOpen && !(isInIosReview() && (row.group === OFFER_GROUP || iconId === IconId.kaifuRank))
  }
}
