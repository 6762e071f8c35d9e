import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import { GEM_PLACES, type HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../gearText.table'
import { drawItemTipHead, propertyLines, showTipButtons, type TipAction } from '../widgets/gearTipBlocks'
import { betterGemFor, gems, topOfLine } from './gemRules'

type View = typeof import('../artifact/artifactEquipTips.view').default
type Params = PanelParams['gemTipPanel']

/** Opens the upgrade. At the highest level it tells the player so and returns false. */
export function openGemUpgrade(gem: ItemInfo, kind = gems): boolean {
  const hasNext = !!kind.nextOf(gem.tempId)
  if (hasNext) managerHub.uiManager.showPanel(kind.upgradePanel, gem)
  else managerHub.tipsManager.showFloatDesc(SharedText.levelAtTop)
  return hasNext
}

/** One gem, or the highest gem of its line, with the buttons for it. */
export class GemTipPanel extends BasePanel<View, Params> {
  protected readonly kind = gems

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const { ui, kind } = this
    const gem = params.isPreview ? ItemInfo.of(topOfLine(params.itemInfo.tempId, kind)) : params.itemInfo
    drawItemTipHead(ui.layer1, gem, kind.nameText, this.heroOf(gem))
    ui['layer2/title'].setStringById(kind.propertiesText)
    ui.property.setString(propertyLines(kind.rowOf(gem)?.getProperty() ?? []))
    showTipButtons(ui.layer5, params.isShowBtn && gem.id !== 0 ? [[this.upgradeAction(gem), ...this.wornActions(gem)]] : [])
  }

  protected heroOf(gem: ItemInfo): HeroItemInfo | null {
    return gem.id === 0 ? null : dataHub.gemInfoList.getHeroByItemId(gem.id)
  }

  private upgradeAction(gem: ItemInfo): TipAction {
    const run = () => openGemUpgrade(gem, this.kind) && this.closePanel()
    return { button: 1, textId: SharedText.upgrade, dot: this.kind.canUpgrade(gem), isOver: !this.kind.nextOf(gem.tempId), run }
  }

  protected replaceAction(hasBetter: boolean, openChoice: () => void): TipAction {
    const run = () => {
      openChoice()
      this.closePanel()
    }
    return { button: 2, textId: GearText.replace, dot: hasBetter, run }
  }

  /** Empty for an unworn gem. */
  protected wornActions(gem: ItemInfo): TipAction[] {
    const wearer = this.heroOf(gem)
    const place = GEM_PLACES.find(at => wearer?.getGem(at)?.id === gem.id)
    if (!wearer || !place) return []
    const openChoice = () => this.showPanel(PanelId.gemEquipPanel, { heroId: wearer.templateId, place })
    const takeOff = () => {
      managerHub.equipMessageSender.sendGemEquip(gem.id, 0)
      this.closePanel()
    }
    return [this.replaceAction(!!betterGemFor(wearer, place), openChoice), { button: 3, textId: GearText.takeOff, run: takeOff }]
  }
}
