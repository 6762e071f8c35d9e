import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import { IconItem } from './iconItem'
import { ShowIconTester } from './showIconTester'

/** The icons of the main screen. It stores no server data, so a new log-in does not clear it. */
export class IconInfo extends EventDispatcherBase {
  readonly allList = new Map<number, IconItem>()
  /** Created by `init`. */
  showIconTester!: ShowIconTester

  init(): void {
    this.showIconTester = new ShowIconTester()
    for (const iconId of configHub.iconTemplateList.getList().keys()) this.addItem(iconId)
  }

  addItem(iconId: number): IconItem | null {
    const item = new IconItem(iconId)
    if (!item.iconTemp) return null
    this.allList.set(iconId, item)
    return item
  }

  getItem(iconId: number): IconItem | undefined {
    return this.allList.get(iconId)
  }

  /** Fires the event after which the icon's visibility is checked again. */
  retest(iconId: number): void {
    const item = this.getItem(iconId)
    if (item) this.event(EventType.Scene_MenuIcon_Single_Update, item)
  }
}
