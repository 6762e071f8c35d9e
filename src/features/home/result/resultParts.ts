import type { VideoInfo } from '#battle/replay/videoInfo'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import type { BasePanel } from '#ui/panels/basePanel'

/** Figures of the animated words. */
export const Verdict = { passed: 6006, won: 6015, lost: 6016 } as const

/** Server milliseconds after which the screens of the main line close. */
const GATE_RESULT_MS = 3000

/** The animated word, behind everything else in its parent. `playVerdict` starts it. */
export function createVerdict(parent: TUINode, figureId: number, x = 360, y = 400): SpineEffect {
  const verdict = parent.own(new SpineEffect())
  verdict.setResId(figureId)
  verdict.setPosition(x, y)
  parent.component?.addChild(verdict, 0)
  return verdict
}

export const playVerdict = (verdict: SpineEffect): void => verdict.play('show', false)

/** Opens the statistics of a replay, at once or when the server has sent them. */
export function showStatistics(record: VideoInfo): void {
  if (record.isLoadResultDataComplete) managerHub.uiManager.showPanel(PanelId.fightResultDataPanel, record)
  else managerHub.videoMessageSender.sendGetBattleDetailData(record.type, record.gateId, [record.videoId])
}

/** Plays a replay, at once or when the server has sent its frames. */
export function playReplay(record: VideoInfo): void {
  if (record.isLoadFrameDataComplete) managerHub.moduleControllers.battleSceneController?.videoController.playVideo(record)
  else managerHub.videoMessageSender.sendGetBattleVideoData(record)
}

/** Takes a replay out of the list, when the screen that owns it closes. */
export function dropRecord(record: VideoInfo | null): null {
  if (record) dataHub.videoList.clearVideo(record.videoId)
  return null
}

/** Closes a result screen of the main line after its time. However the screen closes, the stage goes on once. */
export class GateResultCloser {
  /** Null while the screen is closed. */
  private closeTime: number | null = null

  constructor(
    private readonly panel: Pick<BasePanel, 'closePanel' | 'startTick'>,
    private readonly next: 'doNextGate' | 'reCurGate',
  ) {}

  start(): void {
    this.closeTime = dataHub.systemDateInfo.getSystemTime() + GATE_RESULT_MS
    this.panel.startTick(this.closeTick)
  }

  private readonly closeTick = (): void => {
    if (dataHub.systemDateInfo.getSystemTime() >= this.closeTime!) this.panel.closePanel()
  }

  closed(): void {
    if (this.closeTime === null) return
    this.closeTime = null
    managerHub.moduleControllers.gateSceneController?.gateController[this.next]()
  }
}
