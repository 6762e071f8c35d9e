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
 * Shows what the player gets, in one window. What comes before he has seen that window joins what is there. The window keeps the
 * form in which it was first asked for, such as wishes with their buttons.
 */
export class Gains extends EventDispatcherBase {
  /** What the window shows, or will show when it has loaded or its turn has come. */
  private shown: Shown | null = null

  show(gains: GetItemParams, how: 'showPanel' | 'addLoginOpenPanel' = 'showPanel'): void {
    const { arr = [], heroList = [], type, findType, getType } = gains
    const mergeList = gains.mergeList ?? [...arr, ...heroList].filter(gain => gain !== null)
    if (this.shown && this.isComing) {
      this.shown.heroList.push(...heroList)
      this.shown.mergeList.push(...mergeList)
      this.event(EventType.Gains_Update)
      return
    }
    this.shown = { heroList: [...heroList], mergeList: [...mergeList], type, findType, getType }
    managerHub.uiManager[how](PanelId.getItemPanel, this.shown)
    // While the guide points at something, no window opens that would cover it.
    if (!this.isComing) this.clear()
  }

  private get isComing(): boolean {
    const { uiManager } = managerHub
    return uiManager.isComing(PanelId.getItemPanel) || uiManager.isGreeting(PanelId.getItemPanel)
  }

  /** Queues the window again if its load was cancelled, as by a change of tabs. */
  retryDropped(): void {
    if (this.shown && !this.isComing) managerHub.uiManager.addLoginOpenPanel(PanelId.getItemPanel, this.shown)
  }

  /** Called when the window closes, or when the player draws again in it: what comes from then on is shown by itself. */
  clear(): void {
    clearFields(this)
  }
}
