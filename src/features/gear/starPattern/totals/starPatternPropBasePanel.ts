/*
 * Frames the star-pattern property tabs and keeps the tab bar in step with the open panel. The bar
 * is built once, from the panel ids passed in. After that, control runs both ways: a change of
 * panel selects its tab, and a change of tab shows its panel.
 */
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { BasePanel } from '#ui/panels/basePanel'
import type { TabBtn } from '#ui/tabs/tabBtn'
import { TabBtnList } from '#ui/tabs/tabBtnList'
import { GearText } from '../../gearText.table'

type View = typeof import('./starPatternPropBasePanel.view').default

const TAB = { width: 168, height: 72, colors: ['#274544', '#fbe6bd'] }

/** The frame around the two tabs with the properties of star patterns. */
export class StarPatternPropBasePanel extends BasePanel<View> {
  private tabs: TabBtnList | null = null

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    // The bar is resized below, so a second run would start from the wrong width and add another
    // tab list.
    if (this.tabs) return
    const bar = this.ui.tabList
    const width = TAB.width * panelIds.length
    // Needs the old width, so it comes before `setSize`: 580 wide with two tabs of 168 gives 580 -
    // 336 = 244.
    bar.doMove(bar.getSize().x - width)
    bar.setSize(width)
    this.tabs = this.own(new TabBtnList(bar, 'resources/ui/item/item_commonBtn1.lh'))
    this.tabs.setCallBacks(this.setTabBtn, this.onTabBtnChange, this)
    this.tabs.setColorArray(TAB.colors)
    this.tabs.setGap()
    this.tabs.setFormat(TAB.width, TAB.height, 'horizontal', panelIds.length)
    this.tabs.setDatas(panelIds)
  }

  override setCurPanelId(panelId: number): void {
    super.setCurPanelId(panelId)
    // Does nothing until the tabs exist; without an id list the first tab is chosen.
    this.tabs?.selectByIndex(this.panelIdList?.indexOf(panelId) ?? 0)
  }

  private setTabBtn(button: TabBtn, panelId: number): void {
    button.setString(text(panelId === PanelId.starPatternExPropTabView ? GearText.extraBonus : GearText.propertyTotals))
  }

  private onTabBtnChange(panelId: number): void {
    // The tab of the panel already open must not show it again.
    if (panelId !== this.curPanelId) this.showPanel(panelId)
  }
}
