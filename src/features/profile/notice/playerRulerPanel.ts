import { PanelId } from '#config/panels/panelId.table'
import { platform } from '#core/platform'
import { managerHub } from '#hubs'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import { createBody } from './body'

type View = typeof import('./playerRulerPanel.view').default

interface Params {
  /** Rich text. */
  desc?: string
  title?: string
}

const LEAST = 425
const MOST = 700
/** Frame around the scroll area. */
const FRAME = 135

/** Rules, help and other long texts of the whole game, in a window as high as the text. */
export class PlayerRulerPanel extends BasePanel<View, Params> {
  private scroll!: TUIList
  private label: TUILabel | null = null

  override initUI(): void {
    this.getChildByName('closeBtn', 'Button').addTouchCallBack(this.closePanel, this)
    this.scroll = this.getChildByName('scrollView', 'List')
    this.scroll.setScrollType('vertical')
    this.scroll.component!.on('scroll', this.scrollPosChange, this)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this.hide()
    if (params?.title) this.getChildByName('title', 'Label').setString(params.title)
    // The loading view lies above all layers.
    const loadingView = this.getPanelId() === PanelId.playerRullerAgePanel && managerHub.getLoadingView()
    if (loadingView) loadingView.hold(this.component!)
    this.label ??= createBody(this.scroll, 5)
    this.label.setString(params?.desc ?? '')
    platform.timer.frameOnce(1, this, this.updateView)
  }

  updateView(): void {
    const height = this.label!.getTextHeight()
    const area = height < LEAST ? LEAST : height < MOST ? height + 25 : MOST
    this.label!.setSize(null, height)
    this.scroll.setSize(null, area)
    this.scroll.setContentViewSize(undefined, height)
    this.getChildByName('bg').setSize(null, area + FRAME)
    this.getChildByName('arrow').setPosition(null, this.getChildByName('bg').getPosition().y + area + FRAME - 50)
    this.getChildByName('arrow').setVisible(height > area)
    this.component!.setEdges({ centerX: 0, centerY: (LEAST - area) / 2 })
    this.show()
  }

  scrollPosChange(): void {
    const { y } = this.scroll.getCurrentScrollPos()
    this.getChildByName('arrow').setVisible(y < (this.label?.getTextHeight() ?? 0) - this.scroll.getSize().y)
  }

  override dispose(): void {
    platform.timer.clearAll(this)
    super.dispose()
  }
}
