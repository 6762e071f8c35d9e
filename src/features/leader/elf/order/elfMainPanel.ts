import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { PanelId } from '#config/panels/panelId.table'
import { showCampsite } from '#features/heroes/widgets/campsite'
import { dataHub, managerHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { listedElves } from '../elfRules'
import { ElfMainItemView } from './elfMainItemView'
import { ElfStand, POSITIONS } from './elfStand'

type View = typeof import('./elfMainPanel.view').default
type Params = PanelParams['elfMainPanel']

/** Free height below the rows from which the elves' home is shown there. */
const HOME_HEIGHT = 130

/** The elves of a line-up on their stands, above a list of all elves that are active or can be activated. */
export class ElfMainPanel extends BasePanel<View, Params> {
  private battleType: number = UpBattleType.MainLine
  private stands: ElfStand[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'bottomlayer11/closeBtn')
    this.stands = POSITIONS.map(
      p => new ElfStand(ui[`topLayer/item${p}`], ui[`topLayer/item${p}/modelPos`], { x: 54, y: -60 }, () => this.onStandTap()),
    )
    ui['bottomLayer/listView'].setRoomCallBack(height => showCampsite(ui['bottomLayer/home'], 'elfHome', height >= HOME_HEIGHT))
    ui['topLayer/bianduiBtn'].addTouchCallBack(() => this.showPanel(PanelId.elfBattlePanel))
  }

  override initEvent(): void {
    this.listen(dataHub.heroInfoList, EventType.HeroBattleSelectList_Update, this.updateUpBattle)
    this.listen(dataHub.elfInfo, EventType.Elf_Data_RedLevel, () => this.onUpdateElfData('same'))
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    this.battleType = params?.[0] || UpBattleType.MainLine
    this.updateUpBattle()
    this.onUpdateElfData(0)
  }

  private get order(): readonly number[] {
    return dataHub.heroInfoList.getBattleElfList(this.battleType)
  }

  private updateUpBattle(): void {
    for (const [i, stand] of this.stands.entries()) stand.showElf(this.order[i])
  }

  /** New items can update the dots at any time, which must not scroll the list. */
  private onUpdateElfData(scrollTo: 0 | 'same'): void {
    const elves = listedElves(this.order)
    const { ui } = this
    ui['bottomLayer/noneLayer'].setVisible(elves.length === 0)
    ui['bottomLayer/listView'].setRows(elves, ElfMainItemView, {
      scrollTo,
      setup: row => {
        row.battleType = this.battleType
      },
    })
  }

  private onStandTap(): void {
    managerHub.tipsManager.showFloatTip('请选择需要上阵的精灵')
    this.showPanel(PanelId.elfBattlePanel)
  }

  override getGuideNode(): TUINode | null {
    if (managerHub.newlyGuideManager.getGuideTemp()?.id !== GuideStep.Elf_Up_Star) return null
    return this.ui['bottomLayer/listView'].getItemByIndex(0)?.getGuideNode() ?? null
  }

  override onDormancy(): void {
    for (const stand of this.stands) stand.showElf()
    super.onDormancy()
  }
}
