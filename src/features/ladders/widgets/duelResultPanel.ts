import type { VideoInfo } from '#battle/replay/videoInfo'
import { createVerdict, playReplay, playVerdict, showStatistics, Verdict } from '#features/home/result/resultParts'
import { dataHub } from '#hubs'
import type { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { HeadItem } from '#ui/widgets/headItem'
import type { duelResult, Holds, Layout, MadeBy } from '#view'

type Shared = MadeBy<typeof duelResult<[]>>

const [GREEN_QUALITY, RED_QUALITY] = [1, 5]

interface Duellist {
  nick: string
  headId: number
  headFrame: number | null
  sex: number
}

/** The result of a fight between two players. Its view is made with `duelResult`. Side 1 is the player. */
export abstract class DuelResultPanel<V extends Layout & Holds<Shared>, Params> extends BasePanel<V, Params> {
  /** Removed from the replay list when the screen closes. */
  protected record: VideoInfo | null = null
  private heads: HeadItem[] = []
  private verdict: SpineEffect | null = null

  private get shared() {
    return (this as TUINode as TUINode<Shared>).ui
  }

  override initUI(): void {
    const { head1, head2, statBtn, rePlayBtn, vsArrow } = this.shared
    this.heads = [new HeadItem(head1), new HeadItem(head2)]
    vsArrow.setAnchor(0.5, 0.5)
    statBtn.addTouchCallBack(() => this.record && showStatistics(this.record))
    rePlayBtn.addTouchCallBack(() => this.record && playReplay(this.record))
  }

  /** The same sound is played for both outcomes. */
  protected showOutcome(isWin: boolean): void {
    this.verdict?.dispose()
    this.verdict = createVerdict(this, isWin ? Verdict.won : Verdict.lost)
    playVerdict(this.verdict, 'battleWin')
    this.shared.vsArrow.setRotation(isWin ? 0 : 180)
  }

  protected showOwnSide(): void {
    this.shared.nameLabel1.setString(dataHub.selfPlayerInfo.nick)
    this.heads[0].setSelfHead()
  }

  protected showSide(side: 1 | 2, { nick, headId, headFrame, sex }: Duellist): void {
    this.shared[`nameLabel${side}`].setClippedString(nick)
    this.heads[side - 1].setHeadInfo(headId, headFrame, sex)
  }

  protected showChange(side: 1 | 2, change: string, isGain: boolean): void {
    const label = this.shared[`changeLabel${side}`]
    label.setQuaityColor(isGain ? GREEN_QUALITY : RED_QUALITY, true, true)
    label.setString(change)
  }

  override dispose(): void {
    if (this.record) dataHub.videoList.clearVideo(this.record.videoId)
    super.dispose()
  }
}
