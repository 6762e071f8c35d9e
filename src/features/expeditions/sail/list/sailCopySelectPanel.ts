/*
 * Lists the copies as rows, fifty to a page, and enters the one that is tapped. `setParams` turns
 * to the page of the last copy, and the rows redraw themselves from `totalInfoList` when records
 * change. A tap on a row leads to `enter`, while a tap on its box leads to `showBoxes`. Leaving
 * for a copy is announced to the map panel through `isItemSelecteEnter`, which has to be set
 * before that panel closes.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { ease } from '#engine/tweens'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import { BY_LINK } from '#ui/trigger/popupTrigger'
import { ExpeditionsText } from '../../expeditionsText.table'
import { canClaim } from '../sailInfo'
import { advice, isCopyOpen, lastCopyId } from '../sailProgress'
import { copyRow, sailSettings } from '../sailRules'
import { BoxPreview, THREE } from '../sailWidgets'

type View = typeof import('./sailCopySelectPanel.view').default

const PAGE_SIZE = 50
/** Rows that are visible without scrolling. */
const FIRST_ROWS = 3
const BUBBLE = { halfCycleMs: 600, reach: 5, textBelow: 19 }

class SailCopySelectItemView extends rowsIn<View>('sailCopySelectPanel').sailItemView<number> {
  onBoxTap: (row: SailCopySelectItemView) => void = () => {}

  override initUI(): void {
    const { ui } = this
    ui.tanxianditiao.loadOutPic(`resources/ui/outPic/sail/${copyRow(this.data).image}.png`)
    ui.jifenLabel.setString(this.data)
    for (const i of THREE) {
      ui[`box${i}`].addTouchCallBack(() => this.onBoxTap(this))
      // A tap on the box must stop here, or it would also reach the row, whose own tap enters the
      // copy.
      ui[`box${i}`].setTouchPropagation(false)
    }
    this.listen(dataHub.sailInfo, EventType.Sail_Total_Info_Update, this.resetView)
  }

  override resetView(): void {
    const { ui, data: copyId } = this
    const record = dataHub.sailInfo.totalInfoList.get(copyId)
    const { stars = 0, claimedStars = 0 } = record ?? {}
    const { total_star } = copyRow(copyId)
    // The value is the index of the one box node to show. With 30 stars in total, 30 claimed gives
    // 1 (open), 12 stars with 9 claimed gives 2, and 9 stars with 9 claimed gives 0. The full case
    // is tested first, so a finished copy shows the open box whatever else holds.
    const shownBox = claimedStars >= total_star ? 1 : stars > claimedStars ? 2 : 0
    const isClaimable = !!record && canClaim(record)
    for (const node of [ui.lockBlack, ui.suo, ui.lockLabel]) node.setVisible(!isCopyOpen(copyId))
    for (const i of THREE) ui[`box${i}`].setVisible(i === shownBox)
    ui.wanmeishouji.setVisible(shownBox === 1)
    ui.glow.setVisible(isClaimable)
    this.setReddot(isClaimable)
    ui.bar.setPercent(stars / total_star)
    ui.barLabel.setString(`${stars}/${total_star}`)
  }
}

/** The seas in pages of fifty, and the captain's advice. */
export class SailCopySelectPanel extends BasePanel<View> {
  private preview!: BoxPreview
  private page = 0
  /** True if a link opened this panel and told the server so, and no sea map has opened since. */
  private isByLink = false
  private bubbleTime = 0
  private bubbleShift = 0

  override initUI(): void {
    const { ui } = this
    const { copyCount } = sailSettings()
    this.preview = new BoxPreview(ui.tipLayer, 0.5, 80)
    ui['downLayer/closeBtn'].addTouchCallBack(this.closePanel, this)
    for (const ground of [ui.sailPanelBg, ui.bg]) ground.addTouchCallBack(() => this.preview.hide())
    ui.content.component!.on('scroll', () => this.preview.hide())
    for (const page of [1, 2] as const) {
      ui[`downLayer/btn${page}`].addTouchCallBack(() => this.selectPage(page))
      // With 70 copies the labels read 1-50 and 51-70.
      ui[`downLayer/label${page}`].setString(`${(page - 1) * PAGE_SIZE + 1}-${Math.min(page * PAGE_SIZE, copyCount)}`)
    }
    // When one page holds everything, its button and label move to the place of the second pair,
    // which is hidden.
    if (copyCount <= PAGE_SIZE)
      for (const name of ['btn', 'label'] as const) {
        ui[`downLayer/${name}2`].hide()
        ui[`downLayer/${name}1`].setPosition(ui[`downLayer/${name}2`].getPosition().x)
      }
    this.startTick(this.bob)
  }

  override initEvent(): void {
    // An update for a single copy needs only new advice here, because the rows listen for
    // themselves. An update without `copyId` goes back to the page of the last copy, except during
    // a renewal, when the player's page and scroll position are kept.
    this.listen(dataHub.sailInfo, EventType.Sail_Total_Info_Update, copyId =>
      copyId || managerHub.uiManager.isRenewing ? this.advise() : this.updateAll(),
    )
  }

  override renew(): void {
    managerHub.sailCopyMessageSender.sendGetTotalInfo(1)
  }

  override setParams(params?: unknown): void {
    super.setParams(params)
    this.isByLink = Array.isArray(params) && params[BY_LINK] === true
    this.updateAll()
  }

  override dispose(): void {
    if (this.isByLink) managerHub.sailCopyMessageSender.sendGetTotalInfo(0)
    super.dispose()
  }

  private updateAll(): void {
    // Copy 63 is at position 62, which is row 12 of page 2, and the list is scrolled to index 9 so
    // that three rows stay above it. A result of 0 from `lastCopyId` counts as the first copy. The
    // page is chosen before the scrolling, as the index refers to the rows of that page.
    const position = Math.max(lastCopyId() - 1, 0)
    const row = position % PAGE_SIZE
    this.selectPage(Math.floor(position / PAGE_SIZE) + 1)
    if (row > FIRST_ROWS) this.ui.content.setSelectIndex(row - FIRST_ROWS)
    this.advise()
  }

  private selectPage(page: number): void {
    const { ui } = this
    this.preview.hide()
    ui['downLayer/btnBg'].setPosition(ui[page === 1 ? 'downLayer/btn1' : 'downLayer/btn2'].getPosition().x)
    // The marker has already been moved, so choosing the current page again keeps its rows and
    // scroll position.
    if (page === this.page) return
    this.page = page
    const first = (page - 1) * PAGE_SIZE + 1
    // The last page may be short: with 70 copies, page 2 starts at 51 and holds min(50, 20) = 20
    // ids.
    const copyIds = Array.from({ length: Math.min(PAGE_SIZE, sailSettings().copyCount - first + 1) }, (_, i) => first + i)
    ui.content.setRows(copyIds, SailCopySelectItemView, {
      setup: row => {
        row.onBoxTap = tapped => this.showBoxes(tapped, ui.content)
        row.addTouchCallBack(() => this.enter(row.data))
      },
    })
  }

  private advise(): void {
    this.ui.desLabel.setStringById(...advice())
  }

  /**
   * One cycle takes 1200 ms, and `down` runs from -1 to 1 in each half, mirrored in the second.
   * After 300 ms the eased half is 0.75, so `down` is 0.5 and the shift 2.5 pixels.
   */
  private bob(elapsed: number): void {
    const { halfCycleMs, reach, textBelow } = BUBBLE
    const bubble = this.ui.liaotianqipao.component!
    this.bubbleTime = (this.bubbleTime + elapsed) % (2 * halfCycleMs)
    const down = 2 * ease.quadOut((this.bubbleTime % halfCycleMs) / halfCycleMs) - 1
    const shift = reach * (this.bubbleTime < halfCycleMs ? down : -down)
    // Adding just the difference from the last shift keeps any other change made to the bubble's
    // y.
    bubble.y += shift - this.bubbleShift
    this.bubbleShift = shift
    this.ui.desLabel.component!.y = bubble.y + textBelow
  }

  private enter(copyId: number): void {
    this.preview.hide()
    this.isByLink = false
    if (!isCopyOpen(copyId)) {
      managerHub.tipsManager.showFloatDesc(ExpeditionsText.opensAfterPreviousSea)
      return
    }
    // The map panel reads this flag in its `dispose` and then skips its request with 0, so it is
    // set before `closePanel`. The next map panel clears it in `setParams`.
    dataHub.sailInfo.isItemSelecteEnter = true
    managerHub.uiManager.closePanel(PanelId.sailCopyMainPanel)
    managerHub.sailCopyMessageSender.sendEnterSail(copyId)
    this.closePanel()
  }

  /** Shows what the boxes hold, to the left of the row's box and within the height of the list. */
  private showBoxes(row: SailCopySelectItemView, list: TUIList): void {
    const copyId = row.data
    if (!isCopyOpen(copyId)) return
    const claimed = dataHub.sailInfo.totalInfoList.get(copyId)?.claimedStars ?? 0
    const tiers = copyRow(copyId).getBoxes()
    this.preview.show(copyId, [...tiers.keys()], box => claimed >= tiers[box][0])
    const at = row.ui.box0.component!.placeIn(this.component!)
    const size = this.preview.layer.getSize()
    const top = list.getPosition().y
    // The preview starts a quarter of its height above the box, then is held within the list. For
    // a list at 124 that is 1030 high, a preview of 200 stays between 124 and 954.
    const y = Math.min(Math.max(at.y - size.y / 4, top), top + list.getViewportHeight() - size.y)
    this.preview.layer.setPosition(at.x - size.x, y)
  }
}
