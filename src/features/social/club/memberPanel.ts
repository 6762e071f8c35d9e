import { EventType } from '#config/eventType.table'
import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { Layout } from '#view'

/** A panel that closes when the player joins or loses a club, unless it then shows something else. */
export abstract class MemberPanel<V extends Layout = Layout, Params = unknown> extends BasePanel<V, Params> {
  override initEvent(): void {
    const { clubInfo } = dataHub
    const hadClub = clubInfo.hasClub()
    this.listen(clubInfo, EventType.Club_Info, () => clubInfo.hasClub() === hadClub || !this.isOfClub() || this.closePanel())
  }

  protected isOfClub(): boolean {
    return true
  }
}
