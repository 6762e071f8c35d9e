import { PanelId } from '#config/panels/panelId.table'
import { webText } from '#core/text/textFormat'
import { managerHub } from '#hubs'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { BasePanel } from '#ui/panels/basePanel'
import { createBody } from './body'

type View = typeof import('./playerRulerPanel.view').default

export interface RulesParams {
  /** Rich text. */
  desc?: string
  title?: string
}

const LEAST = 425
const MOST = 700
/** Height of the frame around the scroll area. */
const FRAME = 135

/** Shows rules, help and other long texts of the whole game, in a window that fits the text. */
export class PlayerRulerPanel extends BasePanel<View, RulesParams> {
  private label: TUILabel | null = null

  override initUI(): void {
    this.ui.closeBtn.addTouchCallBack(this.closePanel, this)
    this.ui.scrollView.setScrollType('vertical')
    const area = this.ui.scrollView.component!
    area.on('scroll', this.scrollPosChange, this)
    // The area may still scroll while its content is being disposed.
    this.own({ dispose: () => area.offAll('scroll') })
  }

  override setParams(params?: RulesParams | null): void {
    super.setParams(params)
    this.hide()
    if (params?.title) this.ui.title.setString(params.title)
    // The loading view covers all layers, so it must hold this panel itself.
    const loadingView = this.getPanelId() === PanelId.playerRullerAgePanel && managerHub.getLoadingView()
    if (loadingView) loadingView.hold(this.component!)
    this.label ??= createBody(this.ui.scrollView, 5)
    this.label.setString(webText(params?.desc ?? ''))
    this.whenSettled(1, this.updateView)
  }

  updateView(): void {
    const height = this.label!.getTextHeight()
    const area = height < LEAST ? LEAST : height < MOST ? height + 25 : MOST
    this.label!.setSize(null, height)
    this.ui.scrollView.setSize(null, area)
    this.ui.scrollView.setContentViewSize(undefined, height)
    this.ui.bg.setSize(null, area + FRAME)
    this.ui.arrow.setPosition(null, this.ui.bg.getPosition().y + area + FRAME - 50)
    this.ui.arrow.setVisible(height > area)
    this.component!.setEdges({ centerX: 0, centerY: (LEAST - area) / 2 })
    this.show()
  }

  scrollPosChange(): void {
    const { y } = this.ui.scrollView.getCurrentScrollPos()
    this.ui.arrow.setVisible(y < (this.label?.getTextHeight() ?? 0) - this.ui.scrollView.getSize().y)
  }
}
