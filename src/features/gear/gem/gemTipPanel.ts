import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { drawItemTipHead, propertyLines, showTipButtons, type TipAction } from '../widgets/gearTipBlocks'
import { betterGemFor, GEM_PLACES, GemText, gemPropertiesOf, isTopGem, topOfLine } from './gemRules'

type View = typeof import('../artifact/artifactEquipTips.view').default
type Params = PanelParams['gemTipPanel']

/** False for the top of a line, which is told so. */
export function openGemUpgrade(gem: ItemInfo): boolean {
  if (isTopGem(gem)) managerHub.tipsManager.showFloatDesc(GemText.highest)
  else managerHub.uiManager.showPanel(PanelId.gemUpgradePanel, gem)
  return !isTopGem(gem)
}

/** One gem, or the top of its line, with what can be done with it. */
export class GemTipPanel extends BasePanel<View, Params> {
  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const { ui } = this
    const gem = params.isPreview ? ItemInfo.of(topOfLine(params.itemInfo.tempId)) : params.itemInfo
    const wearer = gem.id === 0 ? null : dataHub.gemInfoList.getHeroByItemId(gem.id)
    drawItemTipHead(ui.layer1, gem, GemText.kind, wearer)
    ui['layer2/title'].setStringById(10000886)
    ui.property.setString(propertyLines(gemPropertiesOf(gem)))
    showTipButtons(ui.layer5, params.isShowBtn && gem.id !== 0 ? [this.actionsFor(gem, wearer)] : [])
  }

  private actionsFor(gem: ItemInfo, wearer: HeroItemInfo | null): TipAction[] {
    const upgrade = {
      button: 1,
      textId: GemText.upgrade,
      dot: dataHub.gemInfoList.canGemUpgrade(gem),
      run: () => openGemUpgrade(gem) && this.closePanel(),
    }
    const place = GEM_PLACES.find(one => wearer?.getGem(one)?.id === gem.id)
    if (!wearer || !place) return [upgrade]
    const replace = () => {
      this.showPanel(PanelId.gemEquipPanel, { heroId: wearer.templateId, place })
      this.closePanel()
    }
    const takeOff = () => {
      managerHub.equipMessageSender.sendGemEquip(gem.id, 0)
      this.closePanel()
    }
    return [
      upgrade,
      { button: 2, textId: 10000422, dot: !!betterGemFor(wearer, place), run: replace },
      { button: 3, textId: 10000423, run: takeOff },
    ]
  }
}
