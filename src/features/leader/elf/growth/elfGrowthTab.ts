import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { configHub, dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { colourAmount } from '#ui/widgets/shortage'
import { askForActivation, NOT_ACTIVE, showCostIcon } from '../elfDrawing'
import type { ElfItemInfo } from '../elfItemInfo'
import type { ElfTemplateInfo } from '../elfTemplateList'
import { type PropertyTile, PropertyTiles } from './propertyTiles'

type View = typeof import('./elfLevelTabView.view').default

const COST_COLORS = { enough: UIConst.color_green, short: UIConst.color_red }

export interface Offer {
  caption: string
  /** Missing at the maximum. */
  cost?: { itemId: number; count: string; isEnough: boolean }
}

/** Base of the level and the star tab: the selected elf's properties, their increase, a cost and a button. */
export abstract class ElfGrowthTab extends BasePanel<View> {
  private tiles!: PropertyTiles
  /** The level or star last drawn; null after another elf was selected. */
  private drawnStep: number | null = null

  protected abstract offerFor(elf: ElfTemplateInfo): Offer
  protected abstract updatePro(elf: ElfTemplateInfo): void
  protected abstract hasDot(): boolean
  /** Called when the button is tapped and the elf is active. */
  protected abstract raise(elf: ElfTemplateInfo): void

  protected get record(): ElfItemInfo {
    return dataHub.elfInfo.getSelectElfItemInfo()
  }

  /** Null for an inactive elf, whose record has no template. */
  private get elf(): ElfTemplateInfo | null {
    return configHub.elfTemplateList.getTemp(this.record.id)
  }

  override initUI(): void {
    const { ui } = this
    this.tiles = new PropertyTiles(ui.levelLayer, 'propBg')
    ui.levelLayer.doAdaptPosition(false)
    ui['levelLayer/shangzhenbianji'].addTouchCallBack(() => this.showPanel(PanelId.elfBattlePanel))
    ui['levelLayer/leveBtn'].addTouchCallBack(this.onButton, this)
  }

  override initEvent(): void {
    this.listen(dataHub.elfInfo, EventType.ElfBasePanel_Select, this.selectUpdateView)
    this.listen(dataHub.elfInfo, EventType.Elf_Data_Update, this.resetView)
    this.listen(dataHub.elfInfo, EventType.Elf_Data_RedLevel, this.updateLevelBtnRed)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.drawOffer)
  }

  private selectUpdateView(): void {
    this.drawnStep = null
    this.resetView()
  }

  override resetView(): void {
    if (this.elf) this.updatePro(this.elf)
    this.drawOffer()
    this.updateLevelBtnRed()
  }

  private drawOffer(): void {
    const { ui, elf } = this
    if (!elf) return
    const { caption, cost } = this.offerFor(elf)
    const isActive = this.record.getActive()
    ui['levelLayer/leveBtn'].setString(isActive ? caption : NOT_ACTIVE)
    ui['levelLayer/leveBtn'].setGray(!isActive || !cost)
    for (const name of ['costBg', 'icon', 'countLabel'] as const) ui[`levelLayer/${name}`].setVisible(!!cost)
    if (!cost) return
    showCostIcon(ui['levelLayer/icon'], cost.itemId)
    ui['levelLayer/countLabel'].setString(cost.count)
    colourAmount(ui['levelLayer/countLabel'], cost.isEnough, COST_COLORS)
  }

  private onButton(): void {
    if (this.elf && this.record.getActive()) this.raise(this.elf)
    else askForActivation()
  }

  private updateLevelBtnRed(): void {
    this.ui['levelLayer/leveBtn'].setReddot(this.hasDot())
  }

  /** The tiles flash if the level or star has changed and the elf is still the same. */
  protected showTiles(step: number, tiles: readonly PropertyTile[]): void {
    this.tiles.show(tiles)
    if (this.drawnStep !== null && this.drawnStep !== step) for (const i of tiles.keys()) this.tiles.flash(i)
    this.drawnStep = step
  }
}
