import type { VideoInfo } from '#battle/replay/videoInfo'
import { managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import type { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { createVerdict, dropRecord, playReplay, playVerdict, showStatistics, Verdict } from './resultParts'

type WinView = typeof import('./advancePrisonWinPanel.view').default

export type WinParams<Extra = unknown> = readonly [awards: readonly ItemInfo[] | null, record?: VideoInfo | null, extra?: Extra]

const GRID = { columns: 3, middle: 80, stepX: 156, stepY: 127, scale: 0.8 }
/** Positions of the confirm button's middle. */
export const SURE = { alone: 360, beside: 218, y: 885 } as const
const NEXT = { x: 377, y: 805 }
/** Design pixels from the middle of the confirm button to the line that says how to close. */
const HINT_DROP = 78
/** By number of award rows, from one: y of the awards, height of their background, and how far the buttons move down. */
const ROOM = [
  { top: 604, ground: 250, drop: 0 },
  { top: 574, ground: 312, drop: 40 },
  { top: 570, ground: 440, drop: 155 },
] as const
const RAID_DROP = 65

/** Base of the modes' win screens. A subclass with its own view must include the nodes of this view that it uses. */
export class WinPanel<Extra = unknown> extends BasePanel<WinView, WinParams<Extra>> {
  protected awardList: readonly ItemInfo[] | null = null
  /** Removed from the replay list when the screen closes. */
  protected videoInfo: VideoInfo | null = null
  protected awardCells: ItemGrid[] = []
  private verdict!: SpineEffect

  override initUI(): void {
    const { statBtn, rePlayBtn, sureBtn, nextLayer } = this.ui
    this.verdict = createVerdict(this, Verdict.won)
    for (const button of [statBtn, rePlayBtn, sureBtn]) button.addTouchCallBack(this.btnClickHandler, this)
    this.ui['nextLayer/nextBtn'].addTouchCallBack(this.nextBtnClickHandler, this)
    nextLayer.hide()
    const raidLayer = this.findChild('robCatFootLayer')
    raidLayer?.hide()
    raidLayer?.doMove(0, RAID_DROP)
    this.placeSureBtn(SURE.alone, SURE.y)
    statBtn.setZTop()
    rePlayBtn.setZTop()
  }

  override setParams(params?: WinParams<Extra> | null): void {
    super.setParams(params)
    this.awardList = params?.[0] ?? null
    this.videoInfo = params?.[1] ?? null
    this.ui.statBtn.setVisible(this.videoInfo !== null)
    this.ui.rePlayBtn.setVisible(this.videoInfo !== null)
    this.updateView()
    playVerdict(this.verdict, 'battleWin')
  }

  /** Draws the awards with only the confirm button below them. */
  updateView(): void {
    for (const cell of this.awardCells) cell.dispose()
    const awards = this.awardList ?? []
    const left = GRID.middle - ((Math.min(awards.length, GRID.columns) - 1) * GRID.stepX) / 2
    this.awardCells = awards.map((award, i) =>
      this.createAwardCell(award, left + (i % GRID.columns) * GRID.stepX, Math.floor(i / GRID.columns) * GRID.stepY),
    )
    this.ui.awardLayer.setPosition(null, this.room.top)
    this.findChild('awardBg')?.setSize(null, this.room.ground)
    this.showNext(false)
  }

  private get room(): (typeof ROOM)[number] {
    const rows = Math.ceil((this.awardList?.length || 1) / GRID.columns)
    return ROOM[Math.min(rows, ROOM.length) - 1]
  }

  protected createAwardCell(award: ItemInfo, x: number, y: number, layer: TUINode = this.ui.awardLayer): ItemGrid {
    const cell = managerHub.tCreator.createItemGrid()
    cell.setItemInfo(award)
    cell.setScale(GRID.scale, GRID.scale)
    cell.setPosition(x, y)
    cell.addTouchCallBack(this.itemClick, this)
    layer.addNode(cell)
    return cell
  }

  /** Shows or hides the mode's next button beside the confirm button. Both move down to make room for the awards. */
  protected showNext(flag: boolean, drop: number = this.room.drop): void {
    this.ui.nextLayer.setVisible(flag)
    this.ui.sureBtn.setHue(flag ? 'blue' : 'green')
    this.ui.nextLayer.setPosition(NEXT.x, NEXT.y + drop)
    this.placeSureBtn(flag ? SURE.beside : SURE.alone, SURE.y + drop)
  }

  /** `x` and `y` are the button's middle. The line that says how to close follows below it. */
  protected placeSureBtn(x: number, y: number): void {
    const size = this.ui.sureBtn.getSize()
    this.ui.sureBtn.setPosition(x - size.x / 2, y - size.y / 2)
    this.ui.closeDescLabel.setPosition(null, y + HINT_DROP)
  }

  itemClick(cell: ItemGrid): void {
    cell.showTip()
  }

  /** Overridden by modes that show a figure. */
  updateModel(): void {}

  /** Handles taps on the confirm, statistics and replay buttons. */
  btnClickHandler(button: TUINode): void {
    if (button === this.ui.sureBtn) this.closePanel()
    else if (this.videoInfo) (button === this.ui.statBtn ? showStatistics : playReplay)(this.videoInfo)
  }

  nextBtnClickHandler(): void {
    this.closePanel()
  }

  override onDormancy(): void {
    super.onDormancy()
    this.videoInfo = dropRecord(this.videoInfo)
  }

  override dispose(): void {
    this.videoInfo = dropRecord(this.videoInfo)
    super.dispose()
  }
}
