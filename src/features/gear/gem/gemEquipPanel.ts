/*
 * Lets the player pick a gem for one place of one hero and sends the choice to the server. The
 * parameters set the hero and place, and the list offers the gems that fit there, whether worn or
 * not. Hero and bag events then keep the current gem and the list up to date while the panel is
 * open.
 */
import { EventType } from '#config/eventType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../gearText.table'
import { wearOrAsk } from '../widgets/itemChoice'
import { gems, gemsToChoose } from './gemRules'
import { StoneChoicePanel } from './stoneChoicePanel'

type Params = PanelParams['gemEquipPanel']

/** Chooses the gem for one place of a hero. */
export class GemEquipPanel extends StoneChoicePanel<Params> {
  protected override readonly kind = gems
  private hero: HeroItemInfo | null = null

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    // Parameters can be set again for another hero; without this the panel would go on reacting to
    // the former one.
    this.unlisten(this.hero)
    this.hero = dataHub.heroInfoList.getHeroItemInfo(params.heroId)
    this.listen(this.hero, EventType.HeroItemInfo_Update, this.onHeroUpdate)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.onBagUpdate)
    this.cell.setHeroGem(params.heroId, params.place)
    this.drawCurrent()
    this.choice.show(gemsToChoose(params.place))
  }

  protected override get worn(): ItemInfo | null {
    // Null both for an unknown hero and for an empty place.
    return this.hero?.getGem(this.params.place) ?? null
  }

  private onHeroUpdate(): void {
    this.cell.onHeroGemUpdate()
    this.drawCurrent()
    this.choice.selectFirst()
  }

  private onBagUpdate(bagTypes: readonly number[]): void {
    // Changes to other bags leave the list as it is.
    if (bagTypes.includes(configHub.itemtemplateList.BAG_TYPE_GEM)) this.choice.show(gemsToChoose(this.params.place))
  }

  protected override wearSelected(): void {
    const chosen = this.choice.selected
    // The list also contains the gem worn here, and choosing it sends nothing.
    if (!chosen || chosen === this.worn) return
    const { heroId } = this.params
    // Undefined if nobody wears the chosen gem; otherwise the name goes into the swap question.
    const wearerName = dataHub.gemInfoList.getHeroByItemId(chosen.id)?.getName()
    wearOrAsk({ wearerName, textId: GearText.swapGemQuestion, current: this.worn, chosen }, () => {
      managerHub.equipMessageSender.sendGemEquip(chosen.id, heroId)
      this.closePanel()
    })
  }
}
