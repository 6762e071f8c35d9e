import { PayType } from '#config/items/itemId.table'
import { AT_BOTTOM, BasePanel } from '#ui/panels/basePanel'
import { addHostTab } from '#ui/tabs/hostTabs'
import type { TabBtn } from '#ui/tabs/tabBtn'
import { showMoney } from '#ui/widgets/moneyCounter'
import { HeroesText } from '../heroesText.table'

type View = typeof import('./roleInfoBasePanel.view').default

const TAB_TEXTS = [HeroesText.leaderLevelUp]
const TAB = { firstX: 332, step: 170 }

/** The frame around the leader's level screen. */
export class RoleInfoBasePanel extends BasePanel<View> {
  override readonly tabEdges = AT_BOTTOM
  private tabs: TabBtn[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'closeBtn')
    showMoney(ui.moneyLayer1, PayType.Copper)
    showMoney(ui.moneyLayer2, PayType.Gold)
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    this.tabs = panelIds.map((id, index) => {
      const tab = addHostTab(this.ui.btnPos, id, TAB_TEXTS[index], () => this.showPanel(id))
      tab.setPosition(TAB.firstX - TAB.step * index, 0)
      return tab
    })
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    for (const tab of this.tabs) tab.setSelected(tab.getData() === panelId)
  }
}
