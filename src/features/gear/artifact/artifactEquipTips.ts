import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import { GearText } from '../gearText.table'
import { drawItemTipHead, INACTIVE_COLOR, propertyLines, showTipButtons, type TipAction } from '../widgets/gearTipBlocks'
import { ArtifactTipType, artifactRowOf, isTopArtifact } from './artifactRules'
import type { ArtifactTemplateInfo } from './artifactTemplateList'
import type { ArtifactTipParams } from './panels'

type View = typeof import('./artifactEquipTips.view').default

const ACTIVE_COLOR = '#d45500'

function atHighestLevel(artifact: ItemInfo): ItemInfo {
  const copy = new ItemInfo()
  copy.updateItemInfo(artifact)
  copy.level = configHub.artifactTemplateList.getMaxLevel(artifact.tempId)
  return copy
}

/** One artifact at its own or its highest level, with the buttons for it. */
export class ArtifactEquipTips extends BasePanel<View, ArtifactTipParams> {
  private artifact!: ItemInfo
  private plainTitle = ''

  override initUI(): void {
    this.plainTitle = this.ui['layer2/title'].component!.text
    this.ui['layer2/previewBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.artifectEquipTipMax, { type: ArtifactTipType.display, itemInfo: this.artifact, isPreview: true }),
    )
  }

  override setParams(params?: ArtifactTipParams): void {
    super.setParams(params)
    if (!params) return
    const { ui } = this
    const { type, itemInfo, heroInfo = null, isPreview } = params
    const artifact = isPreview ? atHighestLevel(itemInfo) : itemInfo
    const row = artifactRowOf(artifact)
    this.artifact = artifact
    drawItemTipHead(ui.layer1, artifact, SharedText.artifact, heroInfo)
    ui['layer2/title'].setString(
      artifact.level > 1 ? `${text(GearText.basicProperties)}（${text(SharedText.stars, artifact.level)}）` : this.plainTitle,
    )
    ui['layer2/previewBtn'].setVisible(!isTopArtifact(artifact))
    ui.property.setString(propertyLines(row?.getProperty() ?? []))
    this.drawExclusive(row, heroInfo)
    showTipButtons(ui.layer5, type === ArtifactTipType.equipment ? this.actionsFor(heroInfo) : [])
  }

  private drawExclusive(row: ArtifactTemplateInfo | null, hero: HeroItemInfo | null): void {
    const { ui } = this
    const owner = row && configHub.roleTemplateList.getInfo(row.limit_role_id)
    const isShown = !!row && (row.limit_role_id !== 0 || row.getProperty().length > 0)
    ui.layer4.setVisible(isShown)
    ui.desc.setVisible(isShown)
    if (!isShown) return
    const isActive = hero !== null && (row.limit_role_id === 0 || row.limit_role_id === hero.templateId)
    ui['layer4/title'].setString(owner ? text(GearText.heroOnly, owner.name) : row.skill_title)
    ui.desc.setString(row.desc)
    for (const label of [ui['layer4/title'], ui.desc]) label.setColor(isActive ? ACTIVE_COLOR : INACTIVE_COLOR)
  }

  private actionsFor(hero: HeroItemInfo | null): TipAction[][] {
    const { equipInfoList: gear } = dataHub
    const { id, tempId, level } = this.artifact
    const canRise = hero ? gear.canArtifactUpgrade(tempId, level) : gear.getArtifactBagItemRedDot(id)
    const isOver = isTopArtifact(this.artifact)
    const upgrade = { button: 1, textId: SharedText.raiseStar, dot: canRise, isOver, run: () => this.upgrade() }
    const reset = level > 1 ? [{ button: 4, textId: GearText.reset, run: () => this.askToReset() }] : []
    if (!hero) return [[upgrade], reset]
    const replace = {
      button: 2,
      textId: GearText.replace,
      dot: gear.getArtifactBetterRedDot(hero.templateId),
      run: () => this.replace(hero),
    }
    return [[replace, upgrade, { button: 3, textId: GearText.takeOff, run: () => this.takeOff() }], reset]
  }

  private replace(hero: HeroItemInfo): void {
    this.showPanel(PanelId.artifactSelectPanel, hero)
    this.closePanel()
  }

  private upgrade(): void {
    if (isTopArtifact(this.artifact)) {
      managerHub.tipsManager.showFloatDesc(SharedText.artifactAtTop)
      return
    }
    this.showPanel(PanelId.artifactUpgradePanel, this.artifact)
    this.closePanel()
  }

  private takeOff(): void {
    const { equippedHeroId } = this.artifact
    if (equippedHeroId === 0) return
    managerHub.equipMessageSender.sendArtifactEquip(equippedHeroId, 0)
    this.closePanel()
  }

  private askToReset(): void {
    const { artifact } = this
    const name = UIConst.getColorStyleStrByQuality(artifact.getItemName(), artifact.getQuality())
    const reset = () => {
      managerHub.equipMessageSender.sendArtifactReset(artifact.id)
      this.closePanel()
    }
    managerHub.tipsManager.showDialogTip(
      text(GearText.resetArtifactQuestion, name, (artifactRowOf(artifact)?.need_num ?? 0) + 1),
      reset,
      () => this.closePanel(),
    )
  }
}
