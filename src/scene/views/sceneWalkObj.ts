import type { RoleInfo } from '#battle/fighter/roleInfo'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import { SceneObj } from './sceneObj'

/** A view that runs while its object walks. The leader floats and never runs. */
export abstract class SceneWalkObj extends SceneObj {
  protected override initEvent(info: RoleInfo): void {
    super.initEvent(info)
    info.on(E.Scene_Walk_Start, this, this.playWalk)
    info.on(E.Scene_Walk_Complete, this, this.playStand)
  }

  protected override removeEvent(info: RoleInfo): void {
    super.removeEvent(info)
    info.off(E.Scene_Walk_Start, this, this.playWalk)
    info.off(E.Scene_Walk_Complete, this, this.playStand)
  }

  protected override characterLoadComplete(): void {
    super.characterLoadComplete()
    if (this.info?.isWalking) this.playWalk()
  }

  playWalk(): void {
    if (!this.isLeader) this.playActionByTrigger(S.ACTION_RUN)
  }

  playStand(): void {
    if (!this.isLeader) this.playActionByTrigger(S.ACTION_STAND)
  }
}
