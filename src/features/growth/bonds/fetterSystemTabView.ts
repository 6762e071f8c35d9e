import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { flashRow } from '#ui/effects/flashRow'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { GrowthText } from '../growthText.table'
import type { FetterSystemTemplateInfo } from './fetterSystemTemplateList'

type View = typeof import('./fetterSystemPanel.view').default

const rows = rowsIn<View>('fetterSystemPanel')
/** One for each number of heroes, from two. */
const ROWS = [rows.listItem2, rows.listItem3, rows.listItem4, rows.listItem5]
const HEADS = ['role1', 'role2', 'role3', 'role4', 'role5'] as const
const ROW_HEIGHT = 250
const MS_PER_ROW = 500
/** Time for the flash of the last row to finish after all rows have started. */
const LAST_FLASH_MS = 500

class FetterSystemListItem extends rows.listItem5<FetterSystemTemplateInfo> {
  private canUp = false

  override setHierarchy(): void {
    super.setHierarchy(ROWS[this.data.roleIds.length - 2].prefab)
  }

  override initUI(): void {
    const bond = this.data
    this.ui.jbyingxiongxiaodi.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.fetterUpgradePanel, [bond.id]))
    for (const place of bond.roleIds.keys()) this.ui[HEADS[place]].loadOutPic(bond.getHeadPath(place))
    this.listen(dataHub.fetterSystemInfo, EventType.FetterSys_InfoUpdate, this.resetView)
    this.listen(dataHub.heroInfoList, EventType.HeroList_Update, this.resetView)
  }

  override resetView(): void {
    const { fetterSystemInfo: info, heroInfoList } = dataHub
    const { id, name, headRoleIds } = this.data
    this.ui.name.setString(`LV.${info.getLevelById(id)} ${name} (${info.getActiveHeroCount(id)}/${headRoleIds.length})`)
    for (const [place, roleId] of headRoleIds.entries()) this.ui[HEADS[place]].setGray(!heroInfoList.getHeroItemInfo(roleId))
    this.canUp = info.canUpgrade(id)
    this.setReddot(this.canUp, 616, 38)
  }

  getCanUp(): boolean {
    return this.canUp
  }

  /** The new level is shown when the flash ends. */
  showEffect(level: number): void {
    if (!this.getCanUp()) return
    flashRow(this.ui.JIBANBIAOQIANDI, 210, 25)?.setCompleteCallBack(() => dataHub.fetterSystemInfo.reveal(this.data.id, level))
  }
}

interface Reveal {
  /** The new levels of rows that have not flashed yet, by their index. */
  waiting: Map<number, number>
  lastIndex: number
  elapsedMs: number
}

/** The handbook's tab of bonds. Levels gained by the one-key button are revealed row by row. */
export class FetterSystemTabView extends BasePanel<View> {
  private ids: number[] = []
  private reveal: Reveal | null = null

  override initUI(): void {
    const { ui } = this
    ui.oneKeyBtn.addTouchCallBack(this.onOneKeyClick, this)
    ui.tipBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.gemPropertyPanel, [dataHub.fetterSystemInfo.getTotalPropertys(), text(GrowthText.bondTotals)]),
    )
    ui.list.doAdaptSize()
    for (const node of [ui.list, ui.tipBtn, ui.oneKeyBtn]) node.doAdaptPosition(false, true)
    ui.liebiaozhegai.doAdaptPosition(false)
  }

  override initEvent(): void {
    this.listen(dataHub.fetterSystemInfo, EventType.FetterSys_OneKeyUpdate, this.oneKeyShow)
  }

  override removeEvent(): void {
    this.reveal = null
    this.storeRest()
  }

  /** Sorts the rows only when the tab is shown, so that they keep their places while the player looks. */
  override setParams(): void {
    super.setParams()
    // A reveal goes on behind another tab. New rows would cut a flash short.
    if (this.reveal) return
    this.ids = dataHub.fetterSystemInfo.getSortedIds()
    const bonds = this.ids.map(id => configHub.fetterSystemTemplateList.getTmp(id)!)
    this.ui.list.setRows(bonds, FetterSystemListItem, { scrollTo: 'same' })
  }

  private onOneKeyClick(): void {
    if (this.reveal) return
    if (this.ids.some(id => dataHub.fetterSystemInfo.canUpgrade(id))) managerHub.fetterSystemMessageSender.sendOneKey()
    else managerHub.tipsManager.showFloatDesc(GrowthText.noBondToRaise)
  }

  private oneKeyShow(levels: ReadonlyMap<number, number>): void {
    if (this.reveal) return
    this.stopTimer(this.storeRest)
    dataHub.fetterSystemInfo.holdBack(levels)
    const waiting = new Map([...levels].map(([id, level]) => [this.ids.indexOf(id), level]))
    this.reveal = { waiting, lastIndex: Math.max(0, ...waiting.keys()), elapsedMs: 0 }
    this.ui.list.jumpToPos(0, 0)
    this.startTick(this.stepReveal)
  }

  private stepReveal(elapsedMs: number): void {
    const { list } = this.ui
    const reveal = this.reveal!
    reveal.elapsedMs += elapsedMs
    const position = reveal.elapsedMs / MS_PER_ROW
    if (position > reveal.lastIndex + 1) {
      this.reveal = null
      this.stopTick(this.stepReveal)
      this.startTimer(LAST_FLASH_MS, this.storeRest)
      return
    }
    list.scrollToPos(0, position * ROW_HEIGHT)
    const index = Math.floor(position)
    const row: FetterSystemListItem | undefined = list.getItemByIndex(index)
    const level = reveal.waiting.get(index)
    if (!row || level === undefined) return
    reveal.waiting.delete(index)
    row.showEffect(level)
  }

  /** Stores the levels of rows whose flash did not start or finish. */
  private storeRest(): void {
    dataHub.fetterSystemInfo.revealAll()
  }
}
