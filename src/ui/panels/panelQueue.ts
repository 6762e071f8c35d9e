import type { PanelInfo } from '#config/panels/panelInfo'
import { platform } from '#core/platform'
import { SLOW_LOAD } from '#engine/waits'
import { managerHub } from '#hubs'
import type { PanelLoader } from './panelLoader'

/**
 * The panels that were requested and are not open yet. They load one after the other, so that a later one opens over an earlier
 * one. A load that takes longer than `SLOW_LOAD` is late: it lets the next ones pass, and its panel opens when it has come.
 */
export class PanelQueue {
  private _waitingList: PanelInfo[] = []
  /** The load for which the queue waits, and those that are late. */
  private loads: PanelLoader[] = []

  constructor(private readonly prepare: (info: PanelInfo) => PanelLoader) {}

  /** Id of the panel for which the queue waits. For a tab it is the tab's, also while the host loads first. */
  get _isLoadingId(): number | null {
    return this.loads.find(load => !load.isLate)?.wanted.panelId ?? null
  }

  awaits(isMeant: (info: PanelInfo) => boolean): boolean {
    return this.loads.some(load => isMeant(load.wanted)) || this._waitingList.some(isMeant)
  }

  add(info: PanelInfo): void {
    if (!this.awaits(awaited => awaited === info)) this._waitingList.push(info)
    this.loadNext()
  }

  loadNext(): void {
    const info = this._isLoadingId === null && this._waitingList.shift()
    if (!info) return
    // A late tab of the same group may still load their host, which this one loads now.
    if (info.groupId !== null) this.dropLateTabs(info.groupId)
    const load = this.prepare(info)
    this.loads.push(load)
    const letPass = () => {
      load.isLate = true
      this.loadNext()
    }
    if (managerHub.uiManager.isNormalPanel(info.panelId)) platform.timer.once(SLOW_LOAD, load, letPass)
    load.goOn()
  }

  /** Called when a panel was made or has failed. A new host's tab loads next, unless the host has closed itself already. */
  goOn(load: PanelLoader): void {
    if (this.loads.includes(load)) load.goOn()
    this.loadNext()
  }

  /** Removes panels from the queue, and cancels their loads. */
  drop(isMeant: (info: PanelInfo, isLate: boolean) => boolean): void {
    this._waitingList = this._waitingList.filter(info => !isMeant(info, false))
    const dropped = this.loads.filter(load => isMeant(load.wanted, load.isLate))
    this.loads = this.loads.filter(load => !dropped.includes(load))
    for (const load of dropped) load.end()
  }

  /** Cancels the late tabs of a group: the one chosen last shall open, not the one that loads longest. */
  dropLateTabs(groupId: number): void {
    this.drop((info, isLate) => isLate && info.groupId === groupId)
  }
}
