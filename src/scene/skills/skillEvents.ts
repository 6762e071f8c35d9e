/*
 * Turns the events of a skill's timeline into motions, effects and sounds. A caller looks up the
 * player by event type in `SKILL_EVENTS` and passes the timeline, the event and the action. The
 * players for motions and effects reach the fighters through `viewOf` and do nothing when a view
 * they need is missing. Attack and hit effects are created, placed by the effect manager, started,
 * and then handed to the view, which may end them early. The players keep no state of their own.
 */
import type { RoleInfo } from '#battle/fighter/roleInfo'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { SkillEvent } from '#config/battle/skillEffectTemplateList'
import type { Point3 } from '#engine/3d/index'
import { configHub, dataHub, managerHub } from '#hubs'
import { BulletEffect } from '../effects/bulletEffect'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import { isWatched, showsEffects } from '../sceneContext'
import { point } from '../values'
import { viewOf } from '../views/sceneObj'
import { checkPlayEffect } from './effectThrottle'
import type { SkillActionInfo } from './skillActionInfo'
import type { SkillEffectInfo } from './skillEffectInfo'

/** Stands for the attacker's own bullet, when it has one. */
const OWN_BULLET = 101301
/**
 * At battle speed 1 a sound still plays; at 2 it is left out.
 */
const FASTEST_WITH_SOUND = 1
const NO_TARGET: Readonly<Point3> = point(0)

type Player = (timeline: SkillEffectInfo, event: SkillEvent, action: SkillActionInfo) => void

/** An effect under the scene's root, unless effects are off or the fighter has shown one too lately. */
function createEffect({ scene }: SkillEffectInfo, owner: RoleInfo, isBehit: boolean, figureId: number): Tl3DEffect | null {
  // The order matters: the throttle is asked only when effects are shown at all.
  if (!showsEffects(scene) || !checkPlayEffect(scene, owner, isBehit, figureId)) return null
  const effect = managerHub.effectManager.create(figureId, scene.type)
  effect?.setParent(scene.sceneRoot)
  return effect
}

const playAction: Player = ({ scene, attackRoleInfo: attacker, skill, isBehitAction }, event, { rapidRate }) => {
  const view = viewOf(attacker)
  if (!attacker || !view || !isWatched(scene)) return
  const isRushed = !isBehitAction && skill !== null && !skill.getTempInfo().isNotCalcRush
  // The rate divides: 0.5 gives a pace of 2, so at battle speed 1 the motion runs at 2. Being hit,
  // or a skill that opts out, keeps pace 1.
  const pace = isRushed ? 1 / (rapidRate ?? attacker.getRapidPercent()) : 1
  // Set before the motion starts. The speed stays on the view afterwards, which is why a death
  // sets it again.
  view.setBattleSpeed(dataHub.battleSpeed[scene.type] * pace)
  view.playActionById(event.id)
}

const playAttackEffect: Player = (timeline, { id, param }) => {
  const { scene, attackRoleInfo: attacker, behitRoleInfo: target } = timeline
  const view = viewOf(attacker)
  // The view is checked first, so an attacker without one never reaches the throttle.
  const effect = attacker && view && createEffect(timeline, attacker, false, id)
  if (!effect) return
  effect.setSpecialMatrialTexture(param[0], param[1])
  const aim = viewOf(target)?.getPosition() ?? NO_TARGET
  managerHub.effectManager.updateEffect(view, attacker, effect, id, aim, null, scene.sceneRoot)
  effect.play()
  view.addEffectToList(effect)
}

const playBullet: Player = (timeline, { id }) => {
  const { attackRoleInfo: attacker } = timeline
  const from = viewOf(attacker)
  const to = viewOf(timeline.behitRoleInfo)
  if (!attacker || !from || !to) return
  // An attacker whose `bulletShapeId` is 0 falls back to the event's id: 101301 with shape 0 stays
  // 101301, with shape 7 it becomes 7.
  const figureId = (id === OWN_BULLET && attacker.bulletShapeId) || id
  const bullet = createEffect(timeline, attacker, false, figureId)
  // Only a `BulletEffect` can be given a start and a target; another kind of effect is released
  // unplayed.
  if (bullet instanceof BulletEffect) {
    bullet.initTarget(from.getShootPos(configHub.figureTemplateList.getInfo(figureId)!), to.getBeHitPos())
    bullet.play()
  } else bullet?.dispose()
}

const playBehitEffect: Player = (timeline, { id, param }) => {
  const { scene, behitRoleInfo: target } = timeline
  const view = viewOf(target)
  const effect = target && view && createEffect(timeline, target, true, id)
  if (!effect) return
  // Only an exact 0 sets the flag; an event without parameters leaves it as it is.
  if (param[0] === 0) effect.notAddSpeed = true
  managerHub.effectManager.updateEffect(view, target, effect, id, null, null, scene.sceneRoot)
  effect.play()
  // Goes to the target's own list, so breaking off the target's skill does not end it.
  view.addBehitEffectToList(effect)
}

const playSound: Player = ({ scene }, { id }) => {
  if (isWatched(scene) && dataHub.battleSpeed[scene.type] <= FASTEST_WITH_SOUND) managerHub.audioManager.playSkillSound(id, true)
}

/** By event type. A shake shows nothing; moves and knock-backs change the fight and are run by its `SkillMoves`. */
export const SKILL_EVENTS: Readonly<Record<number, Player>> = {
  [S.skillData_attack_action]: playAction,
  [S.skillData_attack_effect]: playAttackEffect,
  [S.skillData_bullet_effect]: playBullet,
  [S.skillData_behit_effect]: playBehitEffect,
  [S.skillData_sound]: playSound,
  [S.skillData_behit_sound]: playSound,
}
