import { EventType } from '#config/eventType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ChoiceCell, ItemChoice, wearOrAsk } from '../widgets/itemChoice'
import { showItemName } from '../widgets/itemName'
import { PropertyRow } from '../widgets/propertyRows'
import { gemPropertiesOf, gemsToChoose } from './gemRules'
import { HeroGemItem } from './heroGemItem'

type View = typeof import('./gemEquipPanel.view').default
type Params = PanelParams['gemEquipPanel']

const ROWS = 'resources/ui/gemEquipPanel/gemEquipPanel'

export class GemEquipPropItem extends PropertyRow {
  static override readonly prefab = `${ROWS}_propItem.lh`
}

export class GemEquipBagItem extends ChoiceCell {
  static override readonly prefab = `${ROWS}_bagItem.lh`
}

/** Chooses the gem for one place of a hero. */
export class GemEquipPanel extends BasePanel<View, Params> {
  private hero: HeroItemInfo | null = null
  private cell!: HeroGemItem
  private choice!: ItemChoice

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    this.cell = new HeroGemItem(ui.item, `${ROWS}_gemItem.lh`)
    this.choice = new ItemChoice(ui.list, ui.noneLayer, GemEquipBagItem, {
      onSelect: gem => ui.btn.setGray(!gem || gem === this.worn),
    })
    ui.item.addTouchCallBack(() => this.worn && managerHub.tipsManager.showGemTip(this.worn))
    ui.btn.addTouchCallBack(this.wearSelected, this)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    this.unlisten(this.hero)
    this.hero = dataHub.heroInfoList.getHeroItemInfo(params.heroId)
    this.listen(this.hero, EventType.HeroItemInfo_Update, this.onHeroUpdate)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.onBagUpdate)
    this.cell.setHeroGem(params.heroId, params.place)
    this.drawCurrent()
    this.choice.show(gemsToChoose(params.place))
  }

  private get worn(): ItemInfo | null {
    return this.hero?.getGem(this.params.place) ?? null
  }

  private onHeroUpdate(): void {
    this.cell.onHeroGemUpdate()
    this.drawCurrent()
    this.choice.selectFirst()
  }

  private onBagUpdate(bagTypes: readonly number[]): void {
    if (bagTypes.includes(configHub.itemtemplateList.BAG_TYPE_GEM)) this.choice.show(gemsToChoose(this.params.place))
  }

  private drawCurrent(): void {
    const { ui, worn } = this
    showItemName(ui.title1, worn)
    ui.noEquipLabel.setVisible(!worn)
    ui.propList.setRows(gemPropertiesOf(worn), GemEquipPropItem)
  }

  private wearSelected(): void {
    const chosen = this.choice.selected
    if (!chosen || chosen === this.worn) return
    const { heroId } = this.params
    const wearerName = dataHub.gemInfoList.getHeroByItemId(chosen.id)?.getName()
    wearOrAsk({ wearerName, textId: 10000885, current: this.worn, chosen }, () => {
      managerHub.equipMessageSender.sendGemEquip(chosen.id, heroId)
      this.closePanel()
    })
  }
}
