import { REPLAY_BATTLE } from '#battle/battleSettings'
import type { VideoInfo } from '#battle/replay/videoInfo'
import { SceneType } from './sceneContext'
import { SceneController } from './sceneController'

/** The playback, as the scenes and the replay messages call it. */
export interface ReplayPlayer {
  playVideo(record: VideoInfo): void
  /** Plays it after the current one. */
  addToWaitingList(record: VideoInfo): void
  clearAll(): void
  clearSceneElements(): void
}

/** The scene in which recorded fights are played. */
export class ReplaySceneController extends SceneController {
  readonly videoController: ReplayPlayer | null = null
  readonly dropController = null

  constructor() {
    super(SceneType.replay, REPLAY_BATTLE)
  }
}
