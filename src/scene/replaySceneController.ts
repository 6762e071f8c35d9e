import { REPLAY_BATTLE } from '#battle/battleSettings'
import { VideoController } from './replay/videoController'
import { SceneType } from './sceneContext'
import { SceneController } from './sceneController'

/** The scene in which recorded fights are played. */
export class ReplaySceneController extends SceneController {
  readonly videoController: VideoController = new VideoController(this)
  readonly dropController = null

  constructor() {
    super(SceneType.replay, REPLAY_BATTLE)
  }
}
