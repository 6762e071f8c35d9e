import type { VideoInfo } from '#battle/replay/videoInfo'
import { dataHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import type { PanelParams } from '#ui/panels/panelClasses'
import { FailPanel } from './failPanel'
import { playReplay, showStatistics } from './resultParts'

type Params = PanelParams['failStateReplayPanel']

/** After a lost replay. */
export class FailStateReplayPanel extends FailPanel<Params> {
  /** Dropped from the replay list when the screen closes. */
  protected videoInfo: VideoInfo | null = null

  override initUI(): void {
    super.initUI()
    for (const button of [this.ui.statBtn, this.ui.rePlayBtn]) {
      button.show()
      button.addTouchCallBack(this.btnClickHandler, this)
    }
  }

  override setParams(params?: Params | null): void {
    this.videoInfo = params?.[0] ?? null
    super.setParams(params)
  }

  btnClickHandler(button: TUINode): void {
    if (this.videoInfo) (button === this.ui.statBtn ? showStatistics : playReplay)(this.videoInfo)
  }

  private dropRecord(): void {
    if (this.videoInfo) dataHub.videoList.clearVideo(this.videoInfo.videoId)
    this.videoInfo = null
  }

  override onDormancy(): void {
    super.onDormancy()
    this.dropRecord()
  }

  override dispose(): void {
    this.dropRecord()
    super.dispose()
  }
}
