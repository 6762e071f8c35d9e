import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import type { BuffItemInfo } from './buffItemInfo'

/** The buff rules of one scene. */
export class BuffController {
  constructor(readonly sceneInfo: SceneInfo) {}

  start(): void {}

  stop(): void {}

  addBuffToRole(
    _releaser: RoleInfo | null,
    _targetId: number,
    _buffId: number,
    _target?: RoleInfo | null,
    _levelCount?: number,
    _overflow?: number,
  ): boolean {
    return false
  }

  removeBuff(_holder: RoleInfo, _buff: BuffItemInfo, _reason?: number): void {}

  reduceShield(_fighter: RoleInfo, _change: number): { finalHurt: number; costShield: number } {
    return { finalHurt: _change, costShield: 0 }
  }

  reduceBuffLevel(_fighter: RoleInfo, _group: number): void {}
}
