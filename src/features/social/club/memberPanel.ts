import { EventType } from '#config/eventType.table'
import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { Layout } from '#view'

/** A panel that closes when the player loses the club that he had when it opened, if it then shows something of the club. */
export abstract class MemberPanel<V extends Layout = Layout, Params = unknown> extends BasePanel<V, Params> {
  override initEvent(): void {
    const { clubInfo } = dataHub
    if (clubInfo.hasClub())
      this.listen(clubInfo, EventType.Club_Info, () => clubInfo.hasClub() || !this.isOfClub() || this.closePanel())
  }

  protected isOfClub(): boolean {
    return true
  }
}
