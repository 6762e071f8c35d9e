/*
 * Shows the treasures of one quality on four shelves of three and opens a suit's detail screen
 * from a cell or a shelf button. Choosing a tab loads up to twelve pieces, and their index in that
 * list ties data to the numbered nodes: piece 0 is drawn in cell 1. Afterwards events repaint just
 * the state of one piece or the dots. Clicks look the piece up at the time of the tap, so the
 * handlers are set once and serve both tabs.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GrowthText } from '../growthText.table'
import { curtainOf, drawPiece, levelOf, SUIT_PLACES } from './pieceDrawing'
import type { TreasureTemplateInfo } from './treasureTemplateLists'

type View = typeof import('./collectionMainPanel.view').default
type Params = PanelParams['collectionMainPanel']

/**
 * The first entry is also the fallback when no item is given or its quality has no tab.
 */
const TABS = [
  { name: 'tabs/tab1', quality: 5 },
  { name: 'tabs/tab2', quality: 4 },
] as const
const SHELVES = [1, 2, 3, 4] as const
const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const

/** The shelves of treasures: a tab for each quality, a suit on each shelf. */
export class CollectionMainPanel extends BasePanel<View, Params> {
  /**
   * Null while no tab is chosen, so that the next choice is not taken for a repeat.
   */
  private tabIndex: number | null = null
  private pieces: TreasureTemplateInfo[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'closeBtn')
    ui.name.setStringById(GrowthText.collection)
    ui.tipBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { title: text(GrowthText.collection), desc: text(GrowthText.collectionRules) }),
    )
    for (const [index, { name }] of TABS.entries()) ui[name].addTouchCallBack(() => this.selectTab(index))
    for (const shelf of SHELVES) ui[`lookBtn${shelf}`].addTouchCallBack(() => this.openSuit(this.firstOn(shelf)))
    for (const cell of CELLS) ui[`quanBg${cell}`].addTouchCallBack(() => this.openSuit(this.pieces[cell - 1]))
  }

  override initEvent(): void {
    this.listen(dataHub.collectionInfo, EventType.Collection_Item_Update, this.drawState)
    this.listen(dataHub.collectionInfo, EventType.Collection_Data_RedLevel, this.drawDots)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    const quality = params && configHub.itemtemplateList.getTemp(params[0])?.quality
    this.selectTab(
      Math.max(
        TABS.findIndex(tab => tab.quality === quality),
        0,
      ),
    )
  }

  override onDormancy(): void {
    super.onDormancy()
    // Without this reset, reopening on the same tab would return early from selectTab and skip the
    // redraw.
    this.tabIndex = null
  }

  private firstOn(shelf: number): TreasureTemplateInfo | undefined {
    // Shelf 2 starts at index 3, which holds as long as the list has the pieces of a suit
    // together, three by three.
    return this.pieces[(shelf - 1) * SUIT_PLACES.length]
  }

  private selectTab(index: number): void {
    if (index === this.tabIndex) return
    const { ui } = this
    const { name, quality } = TABS[index]
    const { x, y } = ui[name].getPosition()
    this.tabIndex = index
    // Must be set before the loop below, because drawState finds its cell by searching this list.
    this.pieces = configHub.treasureTemplateList.getListByQuality(quality).slice(0, CELLS.length)
    // The offsets centre the two larger highlights on the tab and repeat those in the view: 240 by
    // 76 around 210 by 70 gives 15 and 3.
    ui['tabs/liangtaigaoguang'].setPosition(x - 15, y - 3)
    ui['tabs/liangtaidi'].setPosition(x - 9, y - 7)
    ui.panelBg.loadOutPic(curtainOf(quality))
    for (const [i, piece] of this.pieces.entries()) {
      drawPiece(ui[`quanImg${CELLS[i]}`], piece)
      this.drawState(piece.id)
    }
    for (const shelf of SHELVES)
      ui[`suitNameLabel${shelf}`].setString(
        configHub.treasureSuitTemplateList.getTemp(this.firstOn(shelf)?.suitId ?? 0)?.name ?? '',
      )
    this.drawDots()
  }

  private drawState(pieceId: number): void {
    const index = this.pieces.findIndex(piece => piece.id === pieceId)
    // An update may concern a piece of the other tab, which has no cell here.
    if (index < 0) return
    const piece = this.pieces[index]
    const isActive = levelOf(piece) > 0
    this.ui[`quanImg${CELLS[index]}`].setGray(!isActive)
    this.ui[`quanBg${CELLS[index]}`].setSkin(this.getUrlFromPanelAltas(`quality${isActive ? piece.quality : 0}`))
  }

  private drawDots(): void {
    const { collectionInfo } = dataHub
    for (const [i, { id }] of this.pieces.entries())
      this.ui[`quanBg${CELLS[i]}`].setReddot(collectionInfo.getRedById(id), 138, 26)
    for (const { name, quality } of TABS) this.ui[name].setReddot(collectionInfo.getRedByQuality(quality))
  }

  private openSuit(piece?: TreasureTemplateInfo): void {
    if (piece) this.showPanel(PanelId.collectionDetailPanel, piece.suitId)
  }
}
