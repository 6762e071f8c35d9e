import type { Triple } from './pose'
import { type ClipPlan, type Pose, poseAt, poseKeys } from './pose'
import { Puppet } from './puppet'
import type { Rig } from './skeleton'

export type Turn = [x: number, y: number, z: number, w: number]

/** One value for each time of the clip. */
export interface Track {
  rotation: Turn[]
  position: Triple[]
  scale: Triple[]
}

export interface Clip {
  name: string
  times: number[]
  tracks: Record<string, Track>
}

/** A clip of something without arms and legs: moves its joints itself. */
export interface Motion {
  name: string
  /** Seconds. */
  length: number
  /** `turn` runs from 0 to 2 pi over the clip. */
  move(puppet: Puppet, seconds: number, turn: number): void
}

const KEYS_A_SECOND = 20

/** Even steps, moved onto the written keys where those lie near: strikes land exactly when they should. */
function timesOf({ length, keys = [] }: Pick<ClipPlan, 'length' | 'keys'>): number[] {
  const count = Math.round(length * KEYS_A_SECOND)
  const times = Array.from({ length: count + 1 }, (_, i) => (i / count) * length)
  for (const { at } of keys) {
    const near = times.findIndex(t => Math.abs(t - at) <= length / count / 2 + 1e-9)
    if (near > 0 && near < count) times[near] = at
  }
  return times
}

const emptyTracks = (rig: Rig): Record<string, Track> =>
  Object.fromEntries(rig.bones.map(({ name }) => [name, { rotation: [], position: [], scale: [] }]))

function record(puppet: Puppet, tracks: Record<string, Track>): void {
  for (const { name, rotation, position, scale } of puppet.joints) {
    tracks[name].rotation.push(rotation.toArray() as Turn)
    tracks[name].position.push(position.toArray() as Triple)
    tracks[name].scale.push(scale.toArray() as Triple)
  }
}

export function bakeMotion(rig: Rig, motion: Motion): Clip {
  const puppet = new Puppet(rig)
  const times = timesOf(motion)
  const tracks = emptyTracks(rig)
  for (const seconds of times) {
    puppet.reset()
    motion.move(puppet, seconds, (seconds / motion.length) * Math.PI * 2)
    record(puppet, tracks)
  }
  return { name: motion.name, times, tracks }
}

/** Turns a clip into keyed rotations, with everything loose swinging along. */
export function bake(rig: Rig, plan: ClipPlan, standing: Pose): Clip {
  const puppet = new Puppet(rig)
  const times = timesOf(plan)
  const keys = poseKeys(plan, standing)
  const tracks = emptyTracks(rig)

  const show = (seconds: number) => {
    const pose = poseAt(keys, seconds)
    plan.live?.(pose, seconds, (seconds / plan.length) * Math.PI * 2)
    puppet.pose(pose)
  }
  if (plan.loop) {
    // The clip is played three times. Only in the third round do loose ends begin as they end.
    for (let round = 0; round < 3; round++) {
      for (let i = 0; i < times.length - 1; i++) {
        show(times[i])
        puppet.swingOn(times[i + 1] - times[i], times[i], plan.wind ?? 0)
        if (round === 2) record(puppet, tracks)
      }
    }
    for (const { rotation, position, scale } of Object.values(tracks)) {
      rotation.push([...rotation[0]])
      position.push([...position[0]])
      scale.push([...scale[0]])
    }
  } else {
    for (let i = 0; i < 20; i++) {
      show(0)
      puppet.swingOn(1 / KEYS_A_SECOND, 0, 0)
    }
    times.forEach((seconds, i) => {
      show(seconds)
      puppet.swingOn(seconds - (times[i - 1] ?? -1 / KEYS_A_SECOND), seconds, plan.wind ?? 0)
      record(puppet, tracks)
    })
  }
  return { name: plan.name, times, tracks }
}
