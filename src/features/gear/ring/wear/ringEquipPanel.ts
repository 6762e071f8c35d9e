/*
 * Lets the player pick a ring for one of a hero's places. setParams finds the ring worn there,
 * draws it and hands it to the list. Selecting in the list redraws the candidate, and the equip
 * button sends the choice, if need be after a question. The ring worn now stays in a field because
 * that later question needs it too.
 */
import { PanelId } from '#config/panels/panelId.table'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { ChoiceFit } from '#ui/kit/resizeDialog'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'
import { ItemChoice, leaveForShop, wearOrAsk } from '../../widgets/itemChoice'
import { RingItemCell } from '../ringDrawing'
import { ringsToWear } from '../ringRules'

type View = typeof import('./ringEquipPanel.view').default
type Params = PanelParams['ringEquipPanel']

class RingChoiceCell extends RingItemCell {
  static override readonly prefab = 'resources/ui/ringEquipPanel/ringEquipPanel_cellItem.lh'
}

/** Chooses the ring for one of a hero's two places. */
export class RingEquipPanel extends BasePanel<View, Params> {
  private choice!: ItemChoice
  private current: ItemInfo | null = null

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    this.choice = new ItemChoice(ui.list, ui.noneLayer, RingChoiceCell, {
      fit: new ChoiceFit(ui.bg, ui.ground, ui.list, [ui.getBtn, ui.equipBtn]),
      // With no ring selected the button turns gray, but equip still checks the selection itself.
      onSelect: ring => {
        showItem(ui.nextCell, ring)
        ui.equipBtn.setGray(!ring)
      },
    })
    ui.equipBtn.addTouchCallBack(this.equip, this)
    ui.getBtn.addTouchCallBack(() => leaveForShop(this, PanelId.normalShopPanel))
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { ui } = this
    const [heroId, place] = this.params
    // Null when the place is empty; this decides the title and the look of the current cell, and
    // is passed to the list as well.
    this.current = dataHub.ringInfo.getRingInfoByHeroId(heroId, place)
    ui.titleLabel.setStringById(this.current ? GearText.replaceRing : GearText.wearRing)
    showHeroCell(ui.heroPos, dataHub.heroInfoList.getHeroItemInfo(heroId))
    showItem(ui.curCell, this.current).setJia(this.current === null)
    this.choice.show(ringsToWear(this.current))
  }

  private equip(): void {
    const chosen = this.choice.selected
    if (!chosen) {
      managerHub.tipsManager.showFloatDesc(GearText.noRingToWear)
      this.closePanel()
      return
    }
    const [heroId, place] = this.params
    // Stays undefined when no hero wears the chosen ring.
    const wearerName = dataHub.ringInfo.getRingItemEquipedHero(chosen.id)?.getName()
    // Sending and closing sit in the callback, so neither happens before wearOrAsk calls it.
    wearOrAsk({ wearerName, textId: GearText.swapRingQuestion, current: this.current, chosen }, () => {
      managerHub.ringMessageSender.sendRingEquip(chosen.id, place, heroId)
      this.closePanel()
    })
  }
}
