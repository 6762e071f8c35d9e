import { Trigger } from '#config/panels/trigger'
import { configHub, dataHub, managerHub } from '#hubs'
import type { IconTemplateInfo } from './iconTemplateList'

/** The only group whose icons are placed in forward order. */
const FORWARD_GROUP = 3

/** One icon of the main screen. */
export class IconItem {
  readonly iconTemp: IconTemplateInfo | null
  private trigger: Trigger | null = null

  constructor(private readonly iconId: number) {
    this.iconTemp = configHub.iconTemplateList.getInfo(iconId)
  }

  getIconId(): number {
    return this.iconId
  }

  /** The icon's group; -1 if the icon has no row. */
  get iconGroup(): number {
    return this.iconTemp?.group ?? -1
  }

  getIsReversed(): boolean {
    return this.iconGroup !== FORWARD_GROUP
  }

  isCanShow(): boolean {
    return this.iconTemp !== null && dataHub.iconInfo.showIconTester.isCanShowById(this.iconId)
  }

  /** Whether the guide hides the icon until it has flown to its place. */
  isNewlyHide(): boolean {
    return managerHub.newlyGuideManager.getDelayIcon() === this.iconId
  }

  /** The jump link that a tap follows. */
  get link(): Trigger {
    if (!this.trigger) {
      this.trigger = new Trigger()
      this.trigger.initWithString(this.iconTemp!.trigger)
    }
    return this.trigger
  }

  doTrigger(): void {
    if (!this.iconTemp) {
      managerHub.log('图标模板空,图标id', this.iconId)
      return
    }
    managerHub.triggerManager.doHandler(this.link)
  }
}
