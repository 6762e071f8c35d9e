import { dataHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { SIZE } from '../mineGrid'
import type { MineItemInfo } from '../mineItemInfo'
import { MineCellView } from './mineCellView'

/** The views of the cells. New columns are added at the right, and the whole node moves left as the player advances. */
export class MineBoard {
  /** True when the player has advanced and the board has not scrolled yet. */
  _hasNewItemShow = false
  /** Pixels that the content has moved. */
  scroll = 0
  private views: MineCellView[] = []
  /** The player's column for which the content was laid out; null without a map. */
  private originMetres: number | null = null

  constructor(
    private readonly content: TUINode,
    private readonly floatLayer: TUINode,
    private readonly onTap: (view: MineCellView) => void,
  ) {}

  get takesInput(): boolean {
    return this.originMetres !== null && dataHub.mineInfo.currentPlayMotionType === null && !this._hasNewItemShow
  }

  /** Lays out the window from the records. */
  rebuild(): void {
    const { mineInfo } = dataHub
    for (const view of this.views) view.dispose()
    this.views = []
    this._hasNewItemShow = false
    this.originMetres = mineInfo.currentAllList.size > 0 ? mineInfo.currentMetres : null
    this.scrollTo(0)
    this.addViews(mineInfo.getWindow(), 0)
  }

  /** Adds the new columns of an advance beyond the right edge. */
  append(records: readonly MineItemInfo[]): void {
    this._hasNewItemShow = true
    for (const view of this.views) view.updateIndexX()
    this.addViews(records, this.columnsAdvanced)
  }

  private get columnsAdvanced(): number {
    return dataHub.mineInfo.currentMetres - (this.originMetres ?? dataHub.mineInfo.currentMetres)
  }

  private addViews(records: readonly MineItemInfo[], subMetres: number): void {
    this.content.setSize((subMetres + SIZE) * dataHub.mineInfo.ITEM_WIDTH)
    for (const record of records) {
      const view = new MineCellView(this.floatLayer, this.onTap)
      this.content.addNode(view, 0)
      view.setData(record, subMetres)
      this.views.push(view)
    }
  }

  playBoonEffect(): void {
    for (const view of this.views) view.playBoonEffect()
  }

  /** Scrolls on towards the player's column. Once it is there, the columns behind the player go. */
  scrollBy(pixels: number): void {
    const { currentMetres, ITEM_WIDTH } = dataHub.mineInfo
    const target = this.columnsAdvanced * ITEM_WIDTH
    const wanted = this.scroll + pixels
    this.scrollTo(Math.min(wanted, target))
    if (wanted <= target) return
    this._hasNewItemShow = false
    for (const view of this.views) if (view.getVecX() < currentMetres) view.dispose()
    this.views = this.views.filter(view => view.getVecX() >= currentMetres)
  }

  private scrollTo(pixels: number): void {
    this.scroll = pixels
    this.content.component!.x = -pixels
  }
}
