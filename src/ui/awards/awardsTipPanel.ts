import type { Resource } from '#engine/services'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '../panels/basePanel'
import { GetItemCell } from './getItemCell'

type View = typeof import('./heroHandBookAwardPanel.view').default

/** The sprite sheet of the cells. */
const SHEET = 'resources/ui/getItemPanel/getItemPanel.atlas'
const CELL = { width: 157, height: 180, gapX: 40, gapY: 50, columns: 3 }
const FRAMES_A_CELL = 3
/** Design pixels from the list to the line that says how to close. */
const HINT_GAP = 28
/** Frames after the last cell. */
const LAST_FRAMES = 30
const HEADER = ['jiesuanwenbendi', 'jiangliyulan', 'jianglitubiao', 'scoreLabel'] as const

/** The place and height of the list for up to `most` awards. The header moves down by `header`. */
const layouts = [
  { most: 3, header: 260, y: 610, height: 212 },
  { most: 6, header: 160, y: 525, height: 425 },
  { most: Number.POSITIVE_INFINITY, header: 0, y: 385, height: 638 },
]

/** Shows what there is to win: a title and the awards. */
// biome-ignore lint/suspicious/noExplicitAny: those who extend it have parameters of their own
export class AwardsTipPanel extends BasePanel<View, any> {
  protected awards: readonly ItemInfo[] = []
  private hasSheet = false
  private hasMovedHeader = false
  /** Frames since the first cell; null while none is to come. */
  private frame: number | null = null
  private shownCount = 0

  override initUI(): void {
    const ground = this.ui.heidi
    const { width, height } = managerHub.uiManager.getLayer1Size()
    ground.setSize(width, height)
    ground.addTouchCallBack(this.closePanel, this)
    this.ui.itemList.setCallBacks(
      index => this.createCell(index),
      index => index,
      () => this.shownCount,
      this,
    )
    this.loadSheet(SHEET, this.onSheet)
  }

  private onSheet(sheet: Resource | null): void {
    this.hasSheet = sheet !== null
    this.updateView()
  }

  override setParams(params?: unknown): void {
    super.setParams(params)
    this.updateView()
  }

  /** Takes the title and the awards out of the parameters. */
  updataDataList(): void {
    const [title, awards]: [string, readonly ItemInfo[]] = this.params
    this.ui.scoreLabel.setString(title)
    this.awards = awards
  }

  private updateView(): void {
    if (!this.hasSheet || !this.params) return
    this.updataDataList()
    const count = this.awards.length
    const { header, y, height } = layouts.find(({ most }) => count <= most)!
    if (!this.hasMovedHeader) for (const name of HEADER) this.ui[name].doMove(0, header)
    this.hasMovedHeader = true
    const list = this.ui.itemList
    const width = CELL.width * count + 45 * (count - 1)
    const lower = managerHub.uiManager.getAdaptChangeH() / 2
    list.setPosition(75 + (count < CELL.columns ? (564 - width) / 2 : 0), y + lower)
    list.setSize(null, height)
    this.ui.closeDescLabel.setPosition(null, y + lower + height + HINT_GAP)
    list.removeAllItems()
    list.setGap(CELL.gapX, CELL.gapY)
    list.setDelay(20)
    this.shownCount = count
    list.setFormat(CELL.width, CELL.height, 'vertical', CELL.columns)
    this.shownCount = 0
    this.frame = 0
    this.startTick(this.tick)
  }

  private createCell(index: number): GetItemCell {
    const cell = new GetItemCell(this.awards[index], index)
    cell.playShowAnim()
    return cell
  }

  /** One more cell every few frames, and the list moves along with them. */
  private tick(elapsed: number): void {
    if (dataHub.isStopGetItemPlay || this.frame === null) return
    const { frame } = this
    const list = this.ui.itemList
    const count = this.awards.length
    const end = Math.max(list.getContentHeight() - list.getViewportHeight(), 0)
    const { y } = list.getScrollPos()
    if (end - y > 0.01) list.scrollToPos(0, Math.min(y + elapsed, end))
    this.frame = frame + 1
    if (frame % FRAMES_A_CELL !== 0) return
    this.shownCount = Math.min(Math.ceil(frame / FRAMES_A_CELL), count)
    list.refresh()
    if (frame <= FRAMES_A_CELL * count + LAST_FRAMES) return
    this.frame = null
    this.shownCount = count
    this.stopTick(this.tick)
    list.setTouchEnable(true)
    list.refresh()
  }
}
