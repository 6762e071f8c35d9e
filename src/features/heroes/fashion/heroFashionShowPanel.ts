import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import { SkinStage } from './skinStage'

type View = typeof import('./roleFashionShowPanel.view').default

/** The skin that an item activates. */
export class HeroFashionShowPanel extends BasePanel<View, ItemInfo> {
  private stage!: SkinStage

  override initUI(): void {
    this.initFrame('panelBg', 'DTSKDtips01dagban')
    this.stage = new SkinStage(this.ui.stage)
  }

  override setParams(item?: ItemInfo): void {
    super.setParams(item)
    const skinId = this.params?.template?.heroSkin.skinId ?? 0
    this.stage.show(skinId, configHub.fashionTemplateList.getTemp(skinId))
  }
}
