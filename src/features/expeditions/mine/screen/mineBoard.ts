import { dataHub } from '#hubs'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'
import { SIZE } from '../mineGrid'
import type { MineItemInfo } from '../mineItemInfo'
import { MineCellView } from './mineCellView'

const SCROLL_PER_FRAME = 20

/** The views of the cells. New columns are added at the right, and the whole node moves left as the player advances. */
export class MineBoard extends Owner {
  /** True when the player has advanced and the board has not scrolled yet. */
  _hasNewItemShow = false
  /** Pixels that the content has moved. */
  scroll = 0
  private views: MineCellView[] = []
  /** The player's column for which the content was laid out; null without a map. */
  private originMetres: number | null = null
  private autoMetres = 0
  private autoStep = 0
  /** Called at the end of the scroll or the auto dig. */
  private done: (() => void) | null = null

  constructor(
    private readonly content: TUINode,
    private readonly floatLayer: TUINode,
    private readonly onTap: (view: MineCellView) => void,
  ) {
    super()
  }

  get takesInput(): boolean {
    return this.originMetres !== null && dataHub.mineInfo.currentPlayMotionType === null && !this._hasNewItemShow
  }

  /** Lays out the window again. Running animations are dropped without calling `done`. */
  reset(): void {
    this.done = null
    this.rebuild()
  }

  /** Lays out the window from the records. A running scroll or auto dig counts as finished. */
  rebuild(): void {
    const { mineInfo } = dataHub
    this.stopTick(this.scrollOn)
    this.stopTick(this.digNext)
    for (const view of this.views) view.dispose()
    this.views = []
    this._hasNewItemShow = false
    this.originMetres = mineInfo.currentAllList.size > 0 ? mineInfo.currentMetres : null
    this.scrollTo(0)
    this.addViews(mineInfo.getWindow(), 0)
    this.finish()
  }

  private finish(): void {
    const { done } = this
    this.done = null
    done?.()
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

  /** Scrolls to the player's column, if the player has advanced. */
  follow(done: () => void): void {
    this.done = done
    if (this._hasNewItemShow) this.startTick(this.scrollOn)
    else this.finish()
  }

  private scrollOn(): void {
    const { currentMetres, ITEM_WIDTH } = dataHub.mineInfo
    const target = this.columnsAdvanced * ITEM_WIDTH
    const next = this.scroll + SCROLL_PER_FRAME
    this.scrollTo(Math.min(next, target))
    if (next <= target) return
    this.stopTick(this.scrollOn)
    this._hasNewItemShow = false
    for (const view of this.views) if (view.getVecX() < currentMetres) view.dispose()
    this.views = this.views.filter(view => view.getVecX() >= currentMetres)
    this.finish()
  }

  private scrollTo(pixels: number): void {
    this.scroll = pixels
    this.content.component!.x = -pixels
  }

  /** Cuts one cell a frame, row by row, and then shows the new window. */
  playAutoDig(done: () => void): void {
    this.stopTick(this.scrollOn)
    this.done = done
    this.autoMetres = dataHub.mineInfo.currentMetres
    this.autoStep = 0
    this.startTick(this.digNext)
  }

  private digNext(): void {
    const step = this.autoStep++
    dataHub.mineInfo.recordAt(this.autoMetres + (step % SIZE) + 1, Math.floor(step / SIZE) + 1)?.toPlayChangeEvent()
    if (this.autoStep === SIZE * SIZE) this.rebuild()
  }

  dispose(): void {
    this.endStarted()
  }
}
