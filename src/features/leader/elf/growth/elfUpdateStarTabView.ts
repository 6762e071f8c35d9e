import { PropertyId } from '#config/properties/propertyId.table'
import { PropertyType } from '#config/properties/propertyType'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { ShapeStarLayerManager } from '#ui/widgets/shapeStarLayerManager'
import { LeaderText } from '../../leaderText.table'
import { piecesFor, starProperties } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'
import { ElfOperation } from '../messages'
import { ElfGrowthTab, type Offer } from './elfGrowthTab'

const RATES = [PropertyId.attackRate, PropertyId.defenceRate, PropertyId.hpRate]

export class ElfUpdateStarTabView extends ElfGrowthTab {
  private stars!: ShapeStarLayerManager

  override initUI(): void {
    super.initUI()
    this.ui['levelLayer/skillLayer'].hide()
    this.ui['levelLayer/skillDes'].setStringById(LeaderText.starUpHint)
    this.stars = this.own(new ShapeStarLayerManager(this.ui.xingxingLayer))
    this.stars.setUpAnim(true)
    this.stars.setChage(true)
  }

  /** For an inactive elf, the cost is that of its activation. */
  protected override offerFor(elf: ElfTemplateInfo): Offer {
    const need = piecesFor(elf, this.record.star + 1)
    if (need === undefined) return { caption: text(SharedText.atTop) }
    const held = dataHub.itemInfoList.getItemCount(elf.oneItemId)
    return {
      caption: text(SharedText.raiseStar),
      cost: { itemId: elf.oneItemId, count: `${need}/${held}`, isEnough: held >= need },
    }
  }

  protected override updatePro(elf: ElfTemplateInfo): void {
    const { elfStarTemplateList: table } = configHub
    const star = this.record.star || 1
    // Not stored as shown for an inactive elf: otherwise its first star would play the effect of a gain.
    const hasRisen = this.record.getActive() && dataHub.elfInfo.isPlayEffect(elf.id)
    this.stars.setInfo(star, table.getMaxStarByQuality(elf.quality), hasRisen)

    const zeroRates = RATES.map(id => PropertyType.createPropertyItem(id, 0))
    const gains = table.getNextPropItem(elf.quality, star)
    const tiles = PropertyType.addPropertysList(starProperties(elf, star), zeroRates).map(now => ({
      name: now.getName(),
      value: now.getValueStr(),
      gain: gains?.find(({ id }) => id === now.id)?.getValueStr(),
    }))
    this.showTiles(star, tiles)
  }

  protected override hasDot(): boolean {
    return dataHub.elfInfo.getStarRedById(this.record.id)
  }

  protected override raise(elf: ElfTemplateInfo): void {
    const need = piecesFor(elf, this.record.star + 1)
    if (need !== undefined && dataHub.itemInfoList.isItemEnough(elf.oneItemId, need, true))
      managerHub.elfMessageSender.sendData(ElfOperation.starUp, elf.id)
  }
}
