import type { PanelInfo } from '#config/panels/panelInfo'
import { platform } from '#core/platform'
import { SLOW_LOAD } from '#engine/waits'
import { managerHub } from '#hubs'
import type { PanelLoader } from './panelLoader'

/**
 * The panels that are on their way. When two are asked for at once, the second waits until the first is made, and opens over it. One
 * that hangs lets those behind it pass, and opens when it has come.
 */
export class PanelQueue {
  private _waitingList: PanelInfo[] = []
  /** One that others wait for, and those that are late. */
  private loads: PanelLoader[] = []

  constructor(private readonly prepare: (info: PanelInfo) => PanelLoader) {}

  /** The panel that others wait for, also while its host loads before it. */
  get _isLoadingId(): number | null {
    return this.loads.find(load => !load.isLate)?.wanted.panelId ?? null
  }

  awaits(isMeant: (info: PanelInfo) => boolean): boolean {
    return this.loads.some(load => isMeant(load.wanted)) || this._waitingList.some(isMeant)
  }

  add(info: PanelInfo): void {
    if (!this.awaits(one => one === info)) this._waitingList.push(info)
    this.loadNext()
  }

  loadNext(): void {
    const info = this._isLoadingId === null && this._waitingList.shift()
    if (!info) return
    // The host may be on its way for one of them.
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

  /** A host is there: its tab follows, unless the host has closed itself and taken it along. */
  goOn(load: PanelLoader): void {
    if (this.loads.includes(load)) load.goOn()
    this.loadNext()
  }

  /** Also cancels those that load. */
  drop(isMeant: (info: PanelInfo, isLate: boolean) => boolean): void {
    this._waitingList = this._waitingList.filter(one => !isMeant(one, false))
    const dropped = this.loads.filter(load => isMeant(load.wanted, load.isLate))
    this.loads = this.loads.filter(load => !dropped.includes(load))
    for (const load of dropped) load.end()
  }

  /** Of the tabs of a group the one chosen last counts, not the one that loads longest. */
  dropLateTabs(groupId: number): void {
    this.drop((one, isLate) => isLate && one.groupId === groupId)
  }
}
