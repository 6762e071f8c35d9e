import type { VideoInfo } from '#battle/replay/videoInfo'
import { PanelId } from '#config/panels/panelId.table'
import { platform } from '#core/platform'
import { configHub, dataHub, managerHub } from '#hubs'
import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import type { BasePanel } from '#ui/panels/basePanel'

/** Figures of the animated result words. */
export const Verdict = { passed: 6006, won: 6015, lost: 6016 } as const

/** Milliseconds after which the result screens of the main line close by themselves. */
const GATE_RESULT_MS = 3000

/** Creates the animated word behind all other children of `parent`. `playVerdict` starts it. */
export function createVerdict(parent: TUINode, figureId: number, x = 360, y = 400): SpineEffect {
  const verdict = parent.own(new SpineEffect())
  verdict.setResId(figureId)
  verdict.setPosition(x, y)
  parent.component?.addChild(verdict, 0)
  return verdict
}

export function playVerdict(verdict: SpineEffect, sound?: 'battleWin' | 'battleFail'): void {
  verdict.play('show', false)
  if (sound) managerHub.audioManager.playSound(configHub.audioType.soundType[sound])
}

/** Opens the statistics of a replay. If they are not loaded yet, it requests them first. */
export function showStatistics(record: VideoInfo): void {
  if (record.isLoadResultDataComplete) managerHub.uiManager.showPanel(PanelId.fightResultDataPanel, record)
  else managerHub.videoMessageSender.sendGetBattleDetailData(record.type, record.gateId, [record.videoId])
}

/** Plays a replay. If its frames are not loaded yet, it requests them first. */
export function playReplay(record: VideoInfo): void {
  if (record.isLoadFrameDataComplete) managerHub.moduleControllers.battleSceneController?.videoController.playVideo(record)
  else managerHub.videoMessageSender.sendGetBattleVideoData(record)
}

/** Removes a replay from the list. Called when the screen that owns the replay closes. */
export function dropRecord(record: VideoInfo | null): null {
  if (record) dataHub.videoList.clearVideo(record.videoId)
  return null
}

/** Closes a result screen of the main line after some time. Whatever closes the screen, the stage continues exactly once. */
export class GateResultCloser {
  /** When to close the screen; null while it is closed. */
  private closeTime: number | null = null

  constructor(
    private readonly panel: Pick<BasePanel, 'closePanel' | 'startTick'>,
    private readonly next: 'doNextGate' | 'reCurGate',
  ) {}

  start(): void {
    this.closeTime = platform.frame.realNow + GATE_RESULT_MS
    this.panel.startTick(this.closeTick)
  }

  private readonly closeTick = (): void => {
    if (platform.frame.realNow >= this.closeTime!) this.panel.closePanel()
  }

  closed(): void {
    if (this.closeTime === null) return
    this.closeTime = null
    managerHub.moduleControllers.gateSceneController?.gateController[this.next]()
  }
}
