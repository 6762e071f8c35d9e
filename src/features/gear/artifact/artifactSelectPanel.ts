import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ChoiceFit } from '#ui/kit/resizeDialog'
import { BasePanel } from '#ui/panels/basePanel'
import { GearText } from '../gearText.table'
import { ChoiceCell, ItemChoice, leaveForShop, wearOrAsk } from '../widgets/itemChoice'
import { artifactRowOf, artifactsToChoose } from './artifactRules'

type View = typeof import('./artifactSelectPanel.view').default

const EXCLUSIVE = { effect: 500098, scale: 1.15 }

class ArtifactSelectItem extends ChoiceCell {
  static override readonly prefab = 'resources/ui/artifactSelectPanel/artifactSelectPanel_item.lh'
  isExclusive = false

  override resetView(): void {
    super.resetView()
    this.grid?.setEffect(this.isExclusive, EXCLUSIVE.effect, EXCLUSIVE.scale, EXCLUSIVE.scale)
  }
}

/** Chooses the artifact of a hero, from the bag or from another hero. */
export class ArtifactSelectPanel extends BasePanel<View, HeroItemInfo> {
  private choice!: ItemChoice<ArtifactSelectItem>

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    this.choice = new ItemChoice(ui.list, ui.noneLayer, ArtifactSelectItem, {
      toggles: true,
      fit: new ChoiceFit(ui.bg, ui.ground, ui.list, [ui.hintLabel, ui.getBtn, ui.selectBtn]),
      onSelect: artifact => ui.selectBtn.setGray(!artifact),
      setup: cell => {
        cell.isExclusive = artifactRowOf(cell.data)?.limit_role_id === this.params.templateId
      },
    })
    ui.selectBtn.addTouchCallBack(this.wearSelected, this)
    ui.getBtn.addTouchCallBack(() => leaveForShop(this, PanelId.tenTemplesPanel))
  }

  override setParams(hero?: HeroItemInfo): void {
    super.setParams(hero)
    if (hero)
      this.choice.show(artifactsToChoose(hero.templateId), !dataHub.equipInfoList.getArtifactItemInfoByHeroId(hero.templateId))
  }

  private wearSelected(): void {
    const chosen = this.choice.selected
    if (!chosen) {
      managerHub.tipsManager.showFloatDesc(GearText.chooseArtifactFirst)
      return
    }
    const heroId = this.params.templateId
    const from = chosen.equippedHeroId
    const current = dataHub.equipInfoList.getArtifactItemInfoByHeroId(heroId)
    wearOrAsk(
      {
        wearerName: dataHub.heroInfoList.getHeroItemInfo(from)?.getName(),
        textId: GearText.swapArtifactQuestion,
        current,
        chosen,
      },
      () => {
        managerHub.equipMessageSender.sendArtifactEquip(from, heroId, from === 0 ? chosen.id : undefined)
        this.closePanel()
      },
    )
  }
}
