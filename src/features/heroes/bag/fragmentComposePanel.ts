import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { HeroesText } from '../heroesText.table'
import { showHeroCell } from '../widgets/heroCell'

type View = typeof import('./fragmentComposePanel.view').default

/** Makes a hero from its fragments. The parameter is the record that stands for the hero before it is owned. */
export class FragmentComposePanel extends BasePanel<View, HeroItemInfo> {
  private get held(): number {
    return dataHub.itemInfoList.getItemCount(this.params.getItemTemplateId())
  }

  private get fragmentName(): string {
    return configHub.itemtemplateList.getTemp(this.params.getItemTemplateId())?.name ?? ''
  }

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.cancelBtn.addTouchCallBack(this.closePanel, this)
    this.ui.composeBtn.addTouchCallBack(this.compose, this)
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateCount)
  }

  override setParams(entry?: HeroItemInfo | null): void {
    super.setParams(entry)
    const { ui, params: hero } = this
    showHeroCell(ui.heroPos, hero)
    ui.descLabel.setStringById(HeroesText.composeHero, hero.getComposeNum(), this.fragmentName, hero.getName())
    this.updateCount()
  }

  private updateCount(): void {
    const { ui, held, params: hero } = this
    showItem(ui.itemPos, ItemInfo.of(hero.getItemTemplateId(), held)).setCountLabel(held)
    ui.composeBtn.setCommonSkin(held < hero.getComposeNum() ? 'btn_grey' : 'btn_green')
  }

  private compose(): void {
    const { held, params: hero } = this
    if (held < hero.getComposeNum()) managerHub.tipsManager.showFloatDesc(HeroesText.fragmentsLacking, held, this.fragmentName)
    else if (hero.isLinkHero()) managerHub.tipsManager.showFloatDesc(HeroesText.boundHeroNotComposed)
    else {
      managerHub.commonMessageSender.sendHeroLevelUp(hero.templateId, 0, 0)
      this.showPanel(PanelId.newHeroGetPanel, { arr: {}, type: 2, heroTempInfo: hero, findType: 0 })
      this.closePanel()
    }
  }
}
