import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import type { LastingEffect } from '#features/heroes/widgets/lastingEffect'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { flashRow } from '#ui/effects/flashRow'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import {
  AT_MAXIMUM,
  curtainOf,
  drawCost,
  drawLargePiece,
  drawPiece,
  levelOf,
  nameOf,
  raisePiece,
  rateLines,
  SUIT_PLACES,
  suitGlow,
  valueAt,
} from './pieceDrawing'
import type { TreasureTemplateInfo } from './treasureTemplateLists'

type View = typeof import('./collectionDetailPanel.view').default

const INCOMPLETE_COLOR = '#7b4921'
/** Endings of the rows' picture names, by quality. */
const HUES: Readonly<Record<number, string>> = { 4: 'cheng', 5: 'hong' }

class CollectionDetailItem extends rowsIn<View>('collectionDetailPanel').item<TreasureTemplateInfo> {
  private shownLevel = -1

  override initUI(): void {
    const { ui, data: piece } = this
    const { tipsManager } = managerHub
    const skin = (name: string) => `resources/ui/collectionDetailPanel/collectionDetailPanel/${name}${HUES[piece.quality]}.png`
    ui.naemLabel.setString(nameOf(piece))
    ui.levelBg.setSkin(skin('dengjibiaoqian'))
    ui.quanBg.setSkin(skin('cangpindikuang'))
    ui.quanQualityImg.setSkin(skin('cangpinzhezhao'))
    drawPiece(ui.quanImg, piece)
    ui.quanBg.addTouchCallBack(() => tipsManager.showCollectionTip(ItemInfo.of(piece.needItemId), true))
    ui.icon.addTouchCallBack(() => tipsManager.showItemTip(ItemInfo.of(piece.needItemId)))
    ui.upBtn.addTouchCallBack(() => raisePiece(piece))
    this.listen(dataHub.collectionInfo, EventType.Collection_Item_Update, this.onPieceUpdate)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.resetView)
  }

  private onPieceUpdate(id: number): void {
    if (id === this.data.id) this.resetView()
  }

  override resetView(): void {
    const { ui, data: piece } = this
    const level = levelOf(piece)
    const cost = dataHub.collectionInfo.getCost(piece)
    ui.levelLabel.setString(`Lv.${level}`)
    drawCost(piece, ui.icon, ui.moneyLabel, ui.upBtn)
    ui.quanBg.setReddot(!!cost?.isCovered, 130, 15)
    ui.upBtn.setReddot(!!cost?.isCovered)
    for (const image of [ui.quanImg, ui.quanQualityImg]) image.setGray(level === 0)
    this.drawValues(level, cost === null)
    if (this.shownLevel >= 0 && level !== this.shownLevel) {
      flashRow(ui.curPropLabel, 110, 6, 0.5)
      flashRow(ui.levelBg, 50, 18, 0.4)
    }
    this.shownLevel = level
  }

  private drawValues(level: number, isMax: boolean): void {
    const { getColorString } = UIConst
    const line = (at: number) => `${this.data.propertyTempInfo?.name}：${valueAt(this.data, at)}`
    const current = isMax ? getColorString(line(level), OnPaper.good) : line(level)
    const next = isMax ? getColorString(AT_MAXIMUM, OnPaper.short) : getColorString(line(level + 1), OnPaper.good)
    this.ui.curPropLabel.setString(`当前属性：${level === 0 ? '未激活' : current}`)
    this.ui.nextPropLabel.setString((level === 0 ? '激活预览：' : '升级预览：') + next)
  }
}

/** One suit: its treasures before a curtain, and a row for each treasure to activate and upgrade it. */
export class CollectionDetailPanel extends BasePanel<View, number> {
  private pieces: TreasureTemplateInfo[] = []
  private glow: LastingEffect | null = null
  private activeCount: number | null = null

  override initUI(): void {
    this.initFrame('chuanglian', 'closeBtn')
  }

  override initEvent(): void {
    this.listen(dataHub.collectionInfo, EventType.Collection_Info_Update, this.updateCount)
  }

  override setParams(suitId?: number): void {
    super.setParams(suitId)
    const suit = configHub.treasureSuitTemplateList.getTemp(this.params)
    if (!suit) return
    const { ui } = this
    this.pieces = configHub.treasureTemplateList.getListBySuitId(suit.id)
    this.activeCount = null
    const [{ quality }] = this.pieces
    this.glow ??= suitGlow(quality)
    ui.suitNameLabel.setString(suit.name)
    ui.propLabel1.setString(rateLines(suit).join('\n'))
    ui.chuanglian.loadOutPic(curtainOf(quality))
    for (const place of SUIT_PLACES) drawLargePiece(ui[`img${place}`], this.pieces[place - 1], place)
    ui.list.setRows(this.pieces, CollectionDetailItem)
    this.updateCount()
  }

  private updateCount(): void {
    const { ui, pieces } = this
    const active = pieces.filter(piece => levelOf(piece) > 0).length
    const isComplete = active === pieces.length
    for (const [i, piece] of pieces.entries()) ui[`img${SUIT_PLACES[i]}`].setGray(levelOf(piece) === 0)
    ui.activeCountLabel.setString(`${isComplete ? '已激活' : '未激活'}(${active}/${pieces.length})`)
    ui.activeCountLabel.setColor(isComplete ? OnPaper.good : INCOMPLETE_COLOR)
    ui.propLabel1.setGray(!isComplete)
    this.glow?.showOn(ui.img1, isComplete)
    if (isComplete && this.activeCount !== null && this.activeCount !== active)
      this.showPanel(PanelId.collectionActivePanel, this.params)
    this.activeCount = active
  }
}
