import { SceneConst as S } from '#config/battle/sceneConst.table'
import { Vector3MoveTowards } from '#core/math/geometry'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'

/** Id, delay, then the parameters. Distances are hundredths of a scene unit, times milliseconds. */
export type MoveGroup = readonly number[]

/** Ids of what a hit can do to the place of its target. */
export const BehitSpecial = { pull: 997, knockBack: 998, fly: 999 } as const
/** The skill move that starts when the skill's bullet arrives. */
export const MOVE_WITH_BULLET = 4

const signOf = (isPositive: boolean) => (isPositive ? 1 : -1)

function push(target: RoleInfo, x: number, z: number, duration: number): void {
  const scene = target.sceneInfo
  let heldX = x
  if (x < S.SCENE_MIN_X + 0.2) heldX = S.SCENE_MIN_X + 0.1 + scene.random() * 0.15
  else if (x > S.SCENE_MAX_X - 0.2) heldX = S.SCENE_MAX_X - (0.1 + scene.random() * 0.15)
  scene.observer.pushed(target, heldX, z, duration / 1000)
  target.playMoveAction({ x: heldX, y: 0, z }, duration / 1000)
}

export const BEHIT_SPECIALS: Readonly<Record<number, (attacker: RoleInfo, target: RoleInfo, group: MoveGroup) => void>> = {
  [BehitSpecial.fly](_attacker, target, [, , speed = 0, acceleration = 0, jerk = 0, minInterval = 0]) {
    target.doBehitFly(speed, acceleration, jerk, minInterval)
  },
  [BehitSpecial.knockBack](attacker, target, [, , duration, distance]) {
    const { x, z } = target.position
    push(target, x - (signOf(attacker.position.x > x) * distance) / UNIT, z, duration)
  },
  [BehitSpecial.pull](attacker, target, [, , duration, distance]) {
    const { x, z } = Vector3MoveTowards(target.position, attacker.position, distance / UNIT)
    push(target, x, z, duration)
  },
}

interface Move {
  readonly x: number
  readonly z: number
  readonly time: number
  readonly facing?: number
}

type MoveRule = (mover: RoleInfo, target: RoleInfo | null, group: MoveGroup) => Move | null

const SKILL_MOVES: Readonly<Record<number, MoveRule>> = {
  // Through the target and past it
  1: (mover, target, [, , distance, time, scatters, turns]) =>
    target && {
      x: target.position.x + (signOf(target.position.x > mover.position.x) * distance) / UNIT,
      z: target.position.z + (scatters === 0 ? 0 : mover.sceneInfo.jitter()),
      time,
      facing: turns === 1 ? -mover.scale.x : 0,
    },
  // Behind the target's back
  2: (mover, target, [, , distance, time, turns]) =>
    target && {
      x: target.position.x + (signOf(target.scale.x < 0) * distance) / UNIT,
      z: target.position.z + mover.sceneInfo.jitter(),
      time,
      facing: turns === 1 ? target.scale.x : 0,
    },
  // Straight ahead
  3: ({ position, scale }, _target, [, , time, distance]) => ({
    x: position.x + (signOf(scale.x > 0) * distance) / UNIT,
    z: position.z,
    time,
  }),
  [MOVE_WITH_BULLET]: (mover, target, [, , , distance]) =>
    target && {
      x: target.position.x + (signOf(target.position.x >= mover.position.x) * distance) / UNIT,
      z: target.position.z + mover.sceneInfo.jitter(),
      time: 0,
    },
  // Past the target, at a fixed depth from it
  5: (mover, target, [, , distance, depth, time]) =>
    target && {
      x: target.position.x - (signOf(mover.position.x >= target.position.x) * distance) / UNIT,
      z: Math.min(Math.max(target.position.z + depth / UNIT, S.SCENE_MAX_Z), S.SCENE_MIN_Z),
      time,
    },
}

/** A value beyond a bound lands up to 0.1 inside it. */
function inside(value: number, low: number, high: number, random: () => number): number {
  if (value < low) return low + random() * 0.1
  return value > high ? high - random() * 0.1 : value
}

export function playSkillMove(mover: RoleInfo, target: RoleInfo | null, group: MoveGroup, rapidRate: number): void {
  const move = SKILL_MOVES[group[0]]?.(mover, target, group)
  if (!move) return
  const { random, observer } = mover.sceneInfo
  const x = inside(move.x, S.SCENE_MIN_X, S.SCENE_MAX_X, random)
  const z = inside(move.z, S.SCENE_MAX_Z, S.SCENE_MIN_Z, random)
  const seconds = (move.time / 1000) * rapidRate
  observer.skillMoved(mover, x, z, seconds, move.facing ?? 0)
  mover.playMoveAction({ x, y: 0, z }, seconds, move.facing)
}
