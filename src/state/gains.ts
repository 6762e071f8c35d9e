import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { managerHub } from '#hubs'
import type { Obtained } from '#ui/awards/getItemCell'
import type { GetItemParams } from '#ui/awards/getItemPanel'
import type { HeroItemInfo } from './heroItemInfo'

interface Shown extends GetItemParams {
  heroList: (HeroItemInfo | null)[]
  mergeList: Obtained[]
}

/**
 * What the player gets is shown in one window. Two answers may come in one moment, or while that window still loads: until he has
 * seen it, more joins what is there. It stays what it was opened for, such as wishes with their buttons.
 */
export class Gains extends EventDispatcherBase {
  /** What the window shows, or will show when it has loaded or its turn has come. */
  private shown: Shown | null = null

  show(gains: GetItemParams, how: 'showPanel' | 'addLoginOpenPanel' = 'showPanel'): void {
    const { arr = [], heroList = [], type, findType, getType } = gains
    const mergeList = gains.mergeList ?? [...arr, ...heroList].filter(one => one !== null)
    if (this.shown && this.isComing) {
      this.shown.heroList.push(...heroList)
      this.shown.mergeList.push(...mergeList)
      this.event(EventType.Gains_Update)
      return
    }
    this.shown = { heroList: [...heroList], mergeList: [...mergeList], type, findType, getType }
    managerHub.uiManager[how](PanelId.getItemPanel, this.shown)
    // The guide lets nothing open that would cover its aim.
    if (!this.isComing) this.clear()
  }

  private get isComing(): boolean {
    const { uiManager } = managerHub
    return uiManager.isComing(PanelId.getItemPanel) || uiManager.isGreeting(PanelId.getItemPanel)
  }

  /** A change of tabs, for example, drops all loads: a window that was still loading comes again after a while. */
  retryDropped(): void {
    if (this.shown && !this.isComing) managerHub.uiManager.addLoginOpenPanel(PanelId.getItemPanel, this.shown)
  }

  /** The window closes, or he draws again there: what comes now is shown by itself. */
  clear(): void {
    clearFields(this)
  }
}
