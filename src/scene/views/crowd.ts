import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { Point3 } from '#engine/3d/index'

/** Half the width that a figure of scale 1 needs to keep its face free, in scene units. */
const RADIUS = 0.86
/** The camera shortens depth, so figures need this many times their width in it. */
const DEPTH = 2.5
/** The largest shift, across and in depth: a weapon must still reach its target. */
const MAX_X = 0.8
const MAX_Z = 1.3
const ROUNDS = 4
/** Milliseconds of the battle clock in which a figure covers most of the way to its free spot. */
const EASE_TIME = 140
const SETTLED = 0.002
/** Difference in depth that is added between two figures, so that two in one row or on one spot know where to part. */
const NUDGE = 0.001

/** How far a figure is drawn from where its fighter stands, and the free spot that it moves to. */
export class Shift {
  x = 0
  z = 0
  spotX = 0
  spotZ = 0
  /** The member's `bulk` in this frame. */
  bulk = 0
}

export interface CrowdMember {
  readonly shift: Shift
  /** The fighter's own position. */
  readonly ground: Readonly<Point3>
  /** The figure's scale; 0 for one that takes no room and stays as it is. */
  readonly bulk: number
  /** The other figures move aside for this one, which stays. */
  readonly isFixed: boolean
  onUpdatePosition(): void
}

/**
 * The rules let fighters share a spot. This draws their figures side by side instead, and never moves a fighter.
 * The spots follow from the fighters' positions alone, so a figure returns as soon as there is room.
 */
export function spreadCrowd(members: readonly CrowdMember[], elapsed: number): void {
  for (let i = 0; i < members.length; i++) {
    const { shift, ground, bulk } = members[i]
    shift.bulk = bulk
    shift.spotX = ground.x
    shift.spotZ = ground.z
  }
  for (let round = 0; round < ROUNDS; round++) {
    for (let i = 0; i < members.length; i++) {
      if (members[i].shift.bulk === 0) continue
      for (let j = i + 1; j < members.length; j++) if (members[j].shift.bulk > 0) part(members[i], members[j])
      holdNear(members[i])
    }
  }
  const share = 1 - Math.exp(-elapsed / EASE_TIME)
  for (let i = 0; i < members.length; i++) if (members[i].shift.bulk > 0) approach(members[i], share)
}

function part(member: CrowdMember, other: CrowdMember): void {
  const { shift: a } = member
  const { shift: b } = other
  const x = b.spotX - a.spotX
  const z = (b.spotZ - a.spotZ) / DEPTH + NUDGE
  const distance = Math.sqrt(x * x + z * z)
  const overlap = (a.bulk + b.bulk) * RADIUS - distance
  if (overlap <= 0 || distance === 0) return
  const push = overlap / distance
  const share = member.isFixed ? 0 : other.isFixed ? 1 : b.bulk / (a.bulk + b.bulk)
  a.spotX -= x * push * share
  a.spotZ -= z * push * share * DEPTH
  b.spotX += x * push * (1 - share)
  b.spotZ += z * push * (1 - share) * DEPTH
}

/** Nobody is pushed off the field. `SCENE_MAX_Z` is its far edge, with the smaller number. */
function holdNear({ shift, ground: { x, z } }: CrowdMember): void {
  shift.spotX = Math.max(shift.spotX, x - MAX_X, Math.min(S.SCENE_MIN_X, x))
  shift.spotX = Math.min(shift.spotX, x + MAX_X, Math.max(S.SCENE_MAX_X, x))
  shift.spotZ = Math.max(shift.spotZ, z - MAX_Z, Math.min(S.SCENE_MAX_Z, z))
  shift.spotZ = Math.min(shift.spotZ, z + MAX_Z, Math.max(S.SCENE_MIN_Z, z))
}

function approach(member: CrowdMember, share: number): void {
  const { shift, ground } = member
  const x = shift.spotX - ground.x - shift.x
  const z = shift.spotZ - ground.z - shift.z
  if (Math.abs(x) + Math.abs(z) < SETTLED) return
  shift.x += x * share
  shift.z += z * share
  member.onUpdatePosition()
}
