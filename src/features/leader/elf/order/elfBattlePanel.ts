import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { PlaceDrag } from '#features/heroes/lineUp/placeDrag'
import { showCampsite } from '#features/heroes/widgets/campsite'
import { dataHub, managerHub } from '#hubs'
import { LineUpScreen } from '#state/heroInfoList'
import { UpBattleType } from '#state/upBattleType.table'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { addElfSkillCell, drawElfPortrait, showElfSkill } from '../elfDrawing'
import { hasOtherElves, MAX_ELVES_IN_ORDER, ownedElves, recordOf } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'
import { ElfStand, POSITIONS } from './elfStand'

type View = typeof import('./elfBattlePanel.view').default
type Params = PanelParams['elfBattlePanel']

/** Free height below the rows from which the elves' home is shown there. */
const HOME_HEIGHT = 120
const DRAGGED_SCALE = 0.5
/** Distance from the top of a stand to the centre of the elf's picture. */
const HOME_Y = -50
const float = (words: string) => managerHub.tipsManager.showFloatTip(words)

class ElfBattleItemView extends rowsIn<View>('elfBattlePanel').itemView<ElfTemplateInfo> {
  battleType: number = UpBattleType.MainLine
  private onButton?: () => void

  override initUI(): void {
    showElfSkill(addElfSkillCell(this.ui.skillPos), this.data)
    this.ui.btn.addTouchCallBack(() => this.onButton?.())
    this.listen(dataHub.heroInfoList, EventType.HeroBattleSelectList_Update, this.updateBattleState)
  }

  override resetView(): void {
    const { ui, data: elf } = this
    drawElfPortrait(ui, elf)
    ui.nickLabel.setString(elf.name)
    ui.stateLabel.setString(recordOf(elf).getStarStr())
    this.updateBattleState()
  }

  setBtnCallBack(onButton: () => void): void {
    this.onButton = onButton
  }

  private getIsBattle(): boolean {
    return dataHub.heroInfoList.getBattleElfList(this.battleType).includes(this.data.id)
  }

  private updateBattleState(): void {
    const isInOrder = this.getIsBattle()
    this.ui.btn.setString(isInOrder ? '下阵' : '上阵')
    this.ui.btn.setCommonSkin(isInOrder ? 'btn_btn201' : 'btn_btn202')
    this.ui.jinglingyishangzhen.setVisible(isInOrder)
  }

  override getGuideNode(): TUINode | null {
    return this.component ? this.ui.btn : null
  }
}

/** Edits the elf order of one battle type. Each change sends the whole order and is shown when the server answers. */
export class ElfBattlePanel extends BasePanel<View, Params> {
  private battleType: number = UpBattleType.MainLine
  private stands: ElfStand[] = []
  private drag!: PlaceDrag
  /** The order shown on the stands. */
  private order: readonly number[] = []
  /** The elf order of the main line when the panel opened, whatever is edited; null while the panel is closed. */
  private openingOrder: readonly number[] | null = null

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg1', 'closeBtn')
    ui.listView.setRoomCallBack(height => showCampsite(ui.home, 'elfHome', height >= HOME_HEIGHT))
    this.stands = POSITIONS.map((position, index) => {
      const node = ui[`item${position}`]
      const { x, y } = node.getPosition()
      return new ElfStand(node, this, { x: x + node.getSize().x / 2, y: y + HOME_Y }, () => this.modelClickHanlder(index))
    })
    this.drag = new PlaceDrag(this.stands, DRAGGED_SCALE, (from, to) => this.swap(from - 1, to - 1))
  }

  override initEvent(): void {
    this.listen(dataHub.heroInfoList, EventType.HeroBattleSelectList_Update, () => this.updateUpBattle(false))
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    dataHub.heroInfoList.openHeroBattleSelectPanelState = LineUpScreen.open
    this.battleType = params?.[0] || UpBattleType.MainLine
    this.openingOrder ??= [...dataHub.heroInfoList.getBattleElfList()]
    this.updateUpBattle(true)
    const elves = ownedElves()
    this.ui.noneLayer.setVisible(elves.length === 0)
    this.ui.listView.setRows(elves, ElfBattleItemView, {
      setup: (row, elf) => {
        row.battleType = this.battleType
        row.setBtnCallBack(() => this.itemClickHandler(elf.id))
      },
    })
  }

  private updateUpBattle(isFirst: boolean): void {
    const previous = this.order
    this.order = [...dataHub.heroInfoList.getBattleElfList(this.battleType)]
    for (const [i, stand] of this.stands.entries()) {
      const elfId = this.order[i]
      stand.showElf(elfId)
      if (!isFirst && elfId && elfId !== previous[i]) stand.playChange()
    }
    this.drag.reset()
  }

  // ---- changes

  private itemClickHandler(elfId: number): void {
    const { order } = this
    if (order.includes(elfId)) this.leave(order.indexOf(elfId))
    else if (order.length >= MAX_ELVES_IN_ORDER) float('上阵已满，请先下阵其它！')
    else this.send([...order, elfId])
  }

  private modelClickHanlder(index: number): void {
    if (this.order[index]) this.leave(index)
    else float('请先上阵精灵')
  }

  private leave(index: number): void {
    const isLast = index === this.order.length - 1
    this.send(this.order.filter((_, i) => i !== index))
    if (!isLast) float('精灵排序已刷新')
  }

  /** Returns whether a request was sent. */
  private swap(from: number, to: number): boolean {
    const order = [...this.order]
    if (!order[to]) float('不能替换到空位置上！')
    if (!order[to] || from === to) return false
    ;[order[from], order[to]] = [order[to], order[from]]
    this.send(order)
    return true
  }

  private send(order: number[]): void {
    managerHub.elfMessageSender.sendUpBattle(this.battleType, order)
  }

  override getGuideNode(): TUINode | null {
    if (managerHub.newlyGuideManager.getGuideTemp()?.id !== GuideStep.Elf_Up_Battle_Two) return null
    return this.ui.listView.getItemByIndex(0)?.getGuideNode() ?? null
  }

  // ---- closing

  override onDormancy(): void {
    this.endEdit()
    for (const stand of this.stands) stand.showElf()
    super.onDormancy()
  }

  override dispose(): void {
    this.endEdit()
    super.dispose()
  }

  /** If the elves have changed, the gate's fight starts again. */
  private endEdit(): void {
    const before = this.openingOrder
    if (!before) return
    this.openingOrder = null
    dataHub.heroInfoList.closeLineUpScreen()
    if (hasOtherElves(before, dataHub.heroInfoList.getBattleElfList()))
      managerHub.moduleControllers.gateSceneController?.gateController.startInitByChapter()
  }
}
