import type { Animation2D, AnimationTrack, PrefabNode } from '#engine/formats'

type Ease = NonNullable<AnimationTrack['keys'][number][2]>
/** Keyframes: time as a share of the whole, value, and easing towards the next key. */
export type Keys = readonly (readonly [at: number, value: number, ease?: Ease])[]

export interface Drawn {
  /** A picture of the sheet of screen effects, or an address. */
  picture: string
  /** Width, and height if it differs. The middle is at x and y. */
  size: number | readonly [number, number]
  x?: number
  y?: number
  colour?: string
  /** Draws with additive blending. */
  add?: boolean
  turn?: number
  /** Keyframes for opacity, scale, offset from x and y, and rotation in degrees. */
  alpha?: Keys
  grow?: Keys
  growX?: Keys
  growY?: Keys
  moveX?: Keys
  moveY?: Keys
  spin?: Keys
  /** Pictures that are shown one after the other instead of `picture`, evenly distributed over the whole length. */
  film?: readonly string[]
}

export const SCREEN_SPRITES = 'resources/res/spine/effects/effects'

const addressOf = (picture: string) => (picture.includes('/') ? picture : `${SCREEN_SPRITES}/${picture}.png`)

/** A prefab of pictures that move around its own place. */
export function scene(motions: Record<string, { length: number; loop?: boolean; parts: readonly Drawn[] }>): PrefabNode {
  const several = Object.keys(motions).length > 1
  const children: PrefabNode[] = []
  const anims: Record<string, Animation2D> = {}
  const motionOfPart = new Map<string, string>()
  for (const [name, { length, loop, parts }] of Object.entries(motions)) {
    const tracks: AnimationTrack[] = []
    for (const [i, part] of parts.entries()) {
      const n = `${name}${i}`
      motionOfPart.set(n, name)
      children.push(nodeOf(part, n, several))
      tracks.push(...tracksOf(part, n, length))
    }
    anims[name] = { length, ...(loop && { loop }), tracks }
  }
  // Parts of other motions stay hidden.
  if (several)
    for (const name of Object.keys(motions))
      for (const [n, motion] of motionOfPart) anims[name].tracks.push({ n, p: 'visible', keys: [[0, motion === name]] })
  return { k: 'box', n: '', x: 0, y: 0, w: 0, h: 0, through: true, anims, auto: Object.keys(motions)[0], c: children }
}

function nodeOf({ picture, size, x = 0, y = 0, colour, add, turn, alpha }: Drawn, n: string, hidden: boolean): PrefabNode {
  const [w, h] = typeof size === 'number' ? [size, size] : size
  return {
    k: 'img',
    n,
    x: Math.round(x - w / 2),
    y: Math.round(y - h / 2),
    w,
    h,
    s: addressOf(picture),
    through: true,
    ...(colour && { tint: colour }),
    ...(add && { add }),
    ...(turn && { rot: turn }),
    ...(alpha && { alpha: alpha[0][1] }),
    ...(hidden && { visible: false }),
  }
}

function tracksOf(part: Drawn, n: string, length: number): AnimationTrack[] {
  const [w, h] = typeof part.size === 'number' ? [part.size, part.size] : part.size
  const left = Math.round((part.x ?? 0) - w / 2)
  const top = Math.round((part.y ?? 0) - h / 2)
  const track = (p: AnimationTrack['p'], keys?: Keys, from = 0): AnimationTrack[] =>
    keys
      ? [
          {
            n,
            p,
            keys: keys.map(
              ([at, value, ease]) => [Math.round(at * length), +(value + from).toFixed(3), ...(ease ? [ease] : [])] as never,
            ),
          },
        ]
      : []
  return [
    ...track('alpha', part.alpha),
    ...track('scaleX', part.growX ?? part.grow),
    ...track('scaleY', part.growY ?? part.grow),
    ...track('x', part.moveX, left),
    ...track('y', part.moveY, top),
    ...track('rotation', part.spin, part.turn),
    ...(part.film
      ? [
          {
            n,
            p: 'skin' as const,
            keys: part.film.map((picture, i) => [Math.round((i / part.film!.length) * length), picture] as never),
          },
        ]
      : []),
  ]
}

/** Repeats keys within a loop, starting at the share `begin`. */
export function again(begin: number, keys: Keys): Keys {
  const shifted = keys.map(([at, value, ease]) => [at + begin, value, ease] as const)
  const last = shifted[shifted.length - 1]
  const wrapped = shifted.filter(([at]) => at >= 1).map(([at, value, ease]) => [at - 1, value, ease] as const)
  const before = shifted.filter(([at]) => at < 1)
  if (!wrapped.length) return keys
  // The value jumps at the restart, when the part must be invisible.
  const [, first] = keys[0]
  const cut = before.length ? valueAt(shifted, 1) : last[1]
  return [
    [0, cut, undefined],
    ...wrapped,
    [begin - 0.001, last[1], undefined],
    [begin, first, keys[0][2]],
    ...before.slice(1),
    [1, cut, undefined],
  ]
}

function valueAt(keys: readonly (readonly [number, number, Ease?])[], at: number): number {
  const next = keys.findIndex(([time]) => time >= at)
  if (next <= 0) return keys[0][1]
  const [[from, a], [to, b]] = [keys[next - 1], keys[next]]
  return a + ((b - a) * (at - from)) / (to - from || 1)
}
