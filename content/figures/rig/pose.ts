/** Angles in degrees about x, y and z; places in units. */
export type Triple = [number, number, number]
export type Face = 'calm' | 'happy' | 'shout' | 'hurt'

/** What a figure aims for at one moment. Hands and feet are places, not joint angles. */
export interface Pose {
  /** Towards the enemy: 40 shows both eyes, 90 is the full profile. */
  yaw: number
  /** Tips the whole figure over backwards. */
  fall: number
  jump: number
  lunge: number
  /** Above 1 long and thin, below 1 squashed. */
  stretch: number
  /** -1 to 1. */
  wing: number
  body: Triple
  hips: Triple
  chest: Triple
  head: Triple
  right: Triple
  left: Triple
  /** Lean of the right hand's weapon: forwards, about itself, outwards. */
  blade: Triple
  offhand: Triple
  /** Place of the foot, relative to where it stands at rest. The fourth number lifts the heel. */
  footL: [number, number, number, number]
  footR: [number, number, number, number]
  face: Face
  blink: boolean
}

export const STANDING: Pose = {
  yaw: 40,
  fall: 0,
  jump: 0,
  lunge: 0,
  stretch: 1,
  wing: 0,
  body: [0, 0, 0],
  hips: [0, 0, 0],
  chest: [0, 0, 0],
  head: [0, -3, 0],
  right: [-0.44, 0.56, 0.16],
  left: [0.4, 0.54, 0.14],
  blade: [6, 0, 44],
  offhand: [30, 0, 0],
  footL: [0.03, 0, 0.05, 0],
  footR: [-0.03, 0, -0.05, 0],
  face: 'calm',
  blink: false,
}

/** The standing pose for clips that don't move hands and feet. */
export const limp = (yaw: number): Pose => {
  const none = (): Triple => [0, 0, 0]
  return {
    ...STANDING,
    yaw,
    right: none(),
    left: none(),
    blade: none(),
    footL: [0, 0, 0, 0],
    footR: [0, 0, 0, 0],
  }
}

const EASES = {
  in: (t: number) => t * t * t,
  out: (t: number) => 1 - (1 - t) ** 3,
  both: (t: number) => (t < 0.5 ? 4 * t * t * t : 1 - (2 - 2 * t) ** 3 / 2),
  even: (t: number) => t,
  back: (t: number) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2,
}

type Goal<T> = T extends number[] ? { [K in keyof T]: number | undefined } : T

/** A key of a clip: the values that the pose has reached at a moment. Those that are not named stay as they were. */
export type Key = { [K in keyof Pose]?: Goal<Pose[K]> } & {
  /** Seconds. */
  at: number
  /** Easing on the way to this key. */
  ease?: keyof typeof EASES
  /** Back to the standing pose, but for what is named here. */
  rest?: true
}

export interface ClipPlan {
  name: string
  /** Seconds. */
  length: number
  loop?: boolean
  /** Strength of the wind from the front, in which loose ends fly while the figure runs. */
  wind?: number
  keys?: Key[]
  /** Changes the pose of a moment; `turn` runs from 0 to 2 pi over the clip. */
  live?(pose: Pose, seconds: number, turn: number): void
}

export interface ClipSet {
  standing: Pose
  clips: ClipPlan[]
}

const copy = (pose: Pose): Pose => structuredClone(pose)

function reach(from: Pose, key: Key, standing: Pose): Pose {
  const to = copy(key.rest ? standing : from) as unknown as Record<string, unknown>
  for (const [name, goal] of Object.entries(key)) {
    if (!(name in standing)) continue
    if (Array.isArray(goal)) {
      const old = to[name] as number[]
      to[name] = old.map((v, i) => goal[i] ?? v)
    } else to[name] = goal
  }
  return to as unknown as Pose
}

/** The poses at the keys of a clip, worked out once. */
export function poseKeys(clip: ClipPlan, standing: Pose): { at: number; pose: Pose; ease: keyof typeof EASES }[] {
  const [first, ...rest] = clip.keys ?? []
  let pose = first ? reach(standing, first, standing) : copy(standing)
  const keys = [{ at: 0, pose, ease: 'even' as keyof typeof EASES }]
  for (const key of rest) {
    pose = reach(pose, key, standing)
    keys.push({ at: key.at, pose, ease: key.ease ?? 'both' })
  }
  return keys
}

export function poseAt(keys: ReturnType<typeof poseKeys>, seconds: number): Pose {
  const next = keys.findIndex(key => key.at >= seconds)
  if (next < 0) return copy(keys[keys.length - 1].pose)
  if (next === 0) return copy(keys[0].pose)
  const [a, b] = [keys[next - 1], keys[next]]
  const t = EASES[b.ease]((seconds - a.at) / (b.at - a.at))
  const out = copy(a.pose) as unknown as Record<string, unknown>
  for (const [name, from] of Object.entries(a.pose)) {
    const to = b.pose[name as keyof Pose]
    if (typeof from === 'number') out[name] = from + ((to as number) - from) * t
    else if (Array.isArray(from)) out[name] = from.map((v, i) => v + ((to as number[])[i] - v) * t)
  }
  return out as unknown as Pose
}
