import type { RoleInfo } from '#battle/fighter/roleInfo'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { dataHub } from '#hubs'
import { type SceneContext, SceneType } from '../sceneContext'

/** Appearing, vanishing and reliving. */
const ALWAYS_SHOWN = [100121, 100122, 100102]
/** Milliseconds between two effects of one fighter: the faster the battle, the fewer. */
const GAPS = [
  { aboveSpeed: 3, time: 5000 },
  { aboveSpeed: 2, time: 4000 },
  { aboveSpeed: 1.5, time: 3000 },
  { aboveSpeed: 1, time: 1000 },
]
const USUAL_GAP = 1000
/** Before this gate every effect shows. */
const FIRST_THROTTLED_GATE = 25
const FASTEST_WITH_BEHIT_EFFECTS = 2
/** Milliseconds between any two effects of a replay. */
const REPLAY_GAP = 50

export const doNotShieldEffect = (figureId: number): boolean => ALWAYS_SHOWN.includes(figureId)

function gapOf(sceneType: number, speed: number): number {
  for (const { aboveSpeed, time } of GAPS) if (speed > aboveSpeed) return time
  return sceneType === SceneType.gate && dataHub.selfPlayerInfo.currentGateId < FIRST_THROTTLED_GATE ? 0 : USUAL_GAP
}

/** Whether a fighter may show an effect now. One that may is counted against the fighter and the scene. */
export function checkPlayEffect(scene: SceneContext, owner: RoleInfo | null, isBehit: boolean, figureId: number): boolean {
  const { sceneInfo, type } = scene
  if (sceneInfo.isTesting || doNotShieldEffect(figureId) || owner?.objType === S.LEADER_TYPE) return true
  const now = sceneInfo.battleTimeSec
  const speed = dataHub.battleSpeed[type]
  if (type === SceneType.replay && sceneInfo.effectPlayTime > now) return false
  if (isBehit && speed > FASTEST_WITH_BEHIT_EFFECTS) return false
  const gap = gapOf(type, speed)
  if (owner && gap > 0) {
    if (owner.lastEffectTime + gap > now) return false
    owner.lastEffectTime = now
  }
  sceneInfo.effectPlayTime = now + REPLAY_GAP
  return true
}
