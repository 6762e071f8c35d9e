import { PanelId } from '#config/panels/panelId.table'
import { dataHub } from '#hubs'
import { FrontTabHost } from '#ui/tabs/frontTabHost'
import type { Bar } from '#ui/tabs/textTabHost'
import type { Holds, Layout } from '#view'
import { raceOf, races } from './races.table'

const TAB_STEP = 170

/** A host with one or two tabs. Each tab has the name of its race. */
abstract class RaceHost<V extends Layout & Holds<Bar>> extends FrontTabHost<V> {
  protected readonly labels = Object.fromEntries(
    races.flatMap(({ page, preview, texts: [title] }) => [page, preview].map(panelId => [panelId, title])),
  )

  protected override tabPosition(index: number, count: number): [number, number] {
    return [(2 - count + index) * TAB_STEP, 0]
  }
}

/** The host of the box race and the wish race. It shows their banners. */
export class RankAwardBasePanel extends RaceHost<typeof import('./kaifuBasePanel.view').default> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const

  override initUI(): void {
    super.initUI()
    dataHub.rankInfo.updateKaifuRankRed(false)
  }

  override setCurPanelId(panelId: number): void {
    super.setCurPanelId(panelId)
    this.ui.bg1.setVisible(panelId === PanelId.boxRankAwardPanel)
    this.ui.bg2.setVisible(panelId !== PanelId.boxRankAwardPanel)
  }
}

/** The window with a preview of the awards, below the race's banner. */
export class PreviewBasePanel extends RaceHost<typeof import('./previewBasePanel.view').default> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const

  override setCurPanelId(panelId: number): void {
    super.setCurPanelId(panelId)
    this.ui.banner.setSkin(`resources/ui/outPic/${raceOf(panelId).banner}`)
  }
}
