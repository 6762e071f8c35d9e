/*
 * Shows the research tree as a scrolling list, with a layer of skills and a layer of connecting
 * lines for each row. Opening the panel builds the layers anew, hides them, and after some frames
 * scrolls to the opening position and shows them. When levels change, skills and lines redraw
 * themselves and the tree is not rebuilt. A tap on a skill opens its tips by group id.
 */
import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { PieMask } from '#ui/kit/pieMask'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { MoneyItem } from '#ui/widgets/moneyItem'
import { ExpeditionsText } from '../expeditionsText.table'
import { drawSkillIcon, levelOfMaximum } from './researchIcon'
import { bottomOf, currentRow, openingScroll, ROW_HEIGHT, treeRows } from './researchTree'

type View = typeof import('./researchSkillPanel.view').default

const rows = rowsIn<View>('researchSkillPanel')
/**
 * Half of the 118 wide ring picture in the view.
 */
const RING = { radius: 59, start: 90 }
/**
 * The line layer is 208 high in the view, so it ends 200 above the row's bottom. Its wires are 232
 * high and start 16 down, so they reach on to 160 above it.
 */
const LINES = { width: 372, aboveRowBottom: 408 }
/**
 * Centres the 820 wide skill layer on the 720 wide list.
 */
const ROW_X = -50
const BOTTOM_MARGIN = 30
const SETTLE_FRAMES = 10

class ResearchSkillItem extends rows.skillItem<number> {
  private pie!: PieMask

  override initUI(): void {
    // Made before the first `resetView`, which sets its share.
    this.pie = new PieMask(this.ui.progressBar, RING)
    this.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.researchSkillTips, [this.data]))
    this.listen(dataHub.researchInfo, EventType.Research_Info_Update, this.resetView)
  }

  override resetView(): void {
    const { ui, data: groupId } = this
    // Looked up at each redraw, because the item's data is just the group and its row changes with
    // the level.
    const row = currentRow(groupId)
    const most = configHub.researchTemplateList.getIdMaxLv(groupId)
    ui.titleLabel.setString(row.name)
    drawSkillIcon(ui.skillImg, row, dataHub.researchInfo.canUnLock(groupId))
    ui.levelLabel.setString(levelOfMaximum(row))
    ui.maxImg.setVisible(row.level === most)
    this.pie.setShare(row.level, most)
    ui.red.setVisible(dataHub.researchInfo.canUpgradeGroupId(groupId))
  }
}

/** One row of the tree. */
class ResearchSkillLayerItem extends rows.skillLayerItem<readonly number[]> {
  override initUI(): void {
    // `vNum` picks the holder of the column. A group without a matching holder gets no item.
    for (const groupId of this.data)
      this.findChild(`skillpot${currentRow(groupId).vNum}`)?.addNode(new ResearchSkillItem(groupId))
  }
}

/** The lines into a row, from the skills that its skills require. */
class ResearchLineLayerItem extends rows.lineLayerItem<readonly number[]> {
  override initUI(): void {
    this.listen(dataHub.researchInfo, EventType.Research_Info_Update, this.resetView)
  }

  override resetView(): void {
    for (const { preIds, vNum } of this.data.map(currentRow))
      for (const [groupId, level] of preIds) {
        // The required skill's column and this skill's column form the node name: from 1 to 3
        // gives `lineBg13` and `line13`. The dim line appears for each requirement, the lit one
        // once the required level is reached.
        const ends = `${configHub.researchTemplateList.getTmpByIdLevel(groupId, 0)?.vNum}${vNum}`
        this.findChild(`lineBg${ends}`)?.show()
        this.findChild(`line${ends}`)?.setVisible(dataHub.researchInfo.getGroupIdLevel(groupId) >= level)
      }
  }
}

/** The tree of skills that raise the mine's yields and limits. */
export class ResearchSkillPanel extends BasePanel<View> {
  /**
   * Kept so that the next opening can dispose of them.
   */
  private layers: TUINode[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'closeBtn')
    ui.tipsBtn.addTouchCallBack(() => this.showPanel(PanelId.playerRullerPanel, { desc: text(ExpeditionsText.researchRules) }))
    const ore = new MoneyItem(ui.moneyItem)
    ore.setInfo(ItemId.RESEARCH_ITEM_ID)
    ore.setAddBtnCallBack(this.closePanel, this)
  }

  override setParams(): void {
    super.setParams()
    this.initList()
  }

  private initList(): void {
    const list = this.ui.skillList
    const width = list.getViewportWidth()
    const tree = treeRows()
    list.getItemNode().setName('lines')
    // Otherwise a second opening would put another tree over the first.
    for (const layer of this.layers) layer.dispose()
    this.layers = tree.flatMap((groups, index) => {
      const [skills, lines] = [new ResearchSkillLayerItem(groups), new ResearchLineLayerItem(groups)]
      // `bottomOf` gives the lower edge of a row, so the height is taken off to get its top.
      skills.setPosition(ROW_X, bottomOf(index) - ROW_HEIGHT)
      lines.setPosition((width - LINES.width) / 2, bottomOf(index) - LINES.aboveRowBottom)
      list.getITopNode().addNode(skills)
      list.getItemNode().addNode(lines)
      return [skills, lines]
    })
    list.setContentViewSize(width, bottomOf(tree.length - 1) + BOTTOM_MARGIN)
    // Hidden until the list stands at its opening position, so that the jump is not seen.
    for (const layer of this.layers) layer.hide()
    this.whenSettled(SETTLE_FRAMES, this.showTree)
  }

  private showTree(): void {
    this.ui.skillList.scrollToPos(0, openingScroll(treeRows()))
    for (const layer of this.layers) layer.show()
  }
}
