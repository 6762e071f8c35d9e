/*
 * Builds the clip set of a two-legged figure, with the fighting style choosing its stance, its
 * still picture and its strikes. `run` and `win` are called once with the style and return the
 * function that shapes each moment, while `stand` needs no style. `stand` adds its sway to the
 * hands and so keeps the stance, whereas `run` and `win` set the hands outright. `heroClips` joins
 * these loops with the shared tables and those of the style.
 */
import { type ClipPlan, type ClipSet, type Pose, STANDING } from '../pose'
import { ALL_HEROES, ARCHER, BRUTE, CASTER, MELEE } from './hero.table'
import { HIT } from './hit.table'

/** How a two-legged figure fights; a brute has bare fists. */
export type Style = 'melee' | 'caster' | 'archer' | 'brute'

const { sin, cos, abs, max, min, PI } = Math

/**
 * Laid over `STANDING` by a plain spread, so a triple here replaces the whole triple and must give
 * all three numbers.
 */
const STANCE: Record<Style, Partial<Pose>> = {
  melee: {},
  caster: { right: [-0.5, 0.6, 0.12], blade: [6, 0, 10], left: [0.34, 0.62, 0.2] },
  archer: { right: [-0.46, 0.6, 0.14], blade: [10, 0, 14], left: [0.36, 0.5, 0.1] },
  brute: { right: [-0.5, 0.5, 0.2], left: [0.5, 0.5, 0.16] },
}

/** A still for pictures: feet apart, weapon raised. */
const PORTRAIT: Record<Style, Partial<Pose>> = {
  melee: { right: [-0.5, 0.72, 0.2], blade: [-2, 0, 32], left: [0.33, 0.5, 0.08] },
  caster: { right: [-0.49, 0.66, 0.2], blade: [2, 0, 12], left: [0.46, 0.74, 0.24] },
  archer: { right: [-0.47, 0.66, 0.24], blade: [6, 0, 18], left: [0.33, 0.5, 0.06] },
  brute: {},
}

/**
 * Each list brings 'attack', 'skill_01' and 'skill_02'; the brute's takes both skills from
 * `MELEE`.
 */
const STRIKES: Record<Style, ClipPlan[]> = { melee: MELEE, caster: CASTER, archer: ARCHER, brute: BRUTE }

/**
 * Needs a fresh pose on each call: the `+=` lines below would pile up on one that is used again.
 */
function stand(p: Pose, seconds: number, turn: number): void {
  p.stretch = 1 + 0.028 * sin(turn)
  // From -0.016 to 0, so the breath doesn't lift the trunk above its resting height.
  p.body[1] = 0.008 * sin(turn) - 0.008
  p.hips[1] = 2 * sin(turn)
  // Hands, weapon and head lag behind the breath.
  p.right[1] += 0.018 * sin(turn - 0.5)
  p.left[1] += 0.02 * sin(turn - 0.7)
  p.blade[0] += 3 * sin(turn - 0.8)
  // Sets tilt and nod but leaves the head's turn, the middle number, as the stance has it.
  p.head[2] = 2.2 * sin(turn - 0.4)
  p.head[0] = 1.5 * sin(turn - 0.9)
  p.wing = sin(turn * 2)
  p.blink = seconds > 1.2 && seconds < 1.32
}

function run(style: Style) {
  // Height, forward place and heel of a foot. At 0 it passes through the air 0.17 up with the heel
  // at about 27 degrees; at a quarter turn it lands flat, 0.24 ahead; at three quarters it is 0.2
  // behind and the heel is rising to push off.
  const step = (turn: number) => [0.17 * max(0, cos(turn)), 0.22 * sin(turn) + 0.02, 35 * max(0, -sin(turn - 0.9))]
  return (p: Pose, _seconds: number, turn: number) => {
    const s = sin(turn)
    p.yaw = 58
    // `abs` gives two rises a cycle, one for each step, highest when a foot swings through.
    p.body[1] = 0.045 * abs(cos(turn)) - 0.02
    p.stretch = 1 + 0.05 * cos(2 * turn + 0.4)
    p.hips = [10, 14 * s, 4 * cos(turn)]
    // The chest twists against the hips, as the arms do against the legs.
    p.chest = [6, -20 * s, 0]
    p.head[0] = -3 + 3 * sin(2 * turn)
    const [ly, lz, lp] = step(turn)
    // Half a cycle after the left foot, so the feet alternate.
    const [ry, rz, rp] = step(turn + PI)
    p.footL = [0, ly, lz, lp]
    p.footR = [0, ry, rz, rp]
    // The left hand goes back to -0.16 as the left foot comes forward; the right hand swings the
    // other way.
    p.left = [0.33, 0.62 + 0.06 * abs(s), 0.08 - 0.24 * s]
    p.right = [-0.36, 0.58 + 0.05 * abs(s), 0.06 + 0.22 * s]
    // Tops of staffs and bows stay behind the head: before it they would hide the face.
    const isLong = style === 'caster' || style === 'archer'
    p.blade = isLong ? [-32 + 8 * s, 0, 16] : [-50 + 12 * s, 0, -12]
    p.wing = sin(turn * 2)
  }
}

function win(style: Style) {
  return (p: Pose, _seconds: number, turn: number) => {
    // Two hops a clip. The wave is split into `up` for the flight and `down` for the crouch, and
    // at least one of them is 0 at each moment.
    const hop = sin(turn * 2 - 0.6)
    const up = max(0, hop)
    const down = max(0, -hop)
    p.face = 'happy'
    p.yaw = 38
    p.jump = 0.26 * up
    // 1.09 at the top of the hop, 0.86 at the bottom of the crouch.
    p.stretch = 1 + 0.09 * up - 0.14 * sin((min(1, down) * PI) / 2)
    p.body[1] = -0.05 * down
    p.right = [-0.56, 1.06 + 0.06 * up, 0.2]
    p.left = [0.46, 1 + 0.1 * up, 0.1]
    p.blade = [style === 'caster' || style === 'archer' ? 0 : 4, 0, 30 + 6 * sin(turn * 2)]
    p.head[2] = 7 * sin(turn)
    p.chest[2] = 4 * sin(turn)
    // The place is counted from the lifted figure, so at the top this foot is 0.26 + 0.05 = 0.31
    // up. Sideways and forward places stay those of the stance.
    p.footL = [p.footL[0], 0.05 * up, p.footL[2], 25 * up]
    p.footR = [p.footR[0], 0.07 * up, p.footR[2], 35 * up]
    p.wing = sin(turn * 4)
  }
}

/** Clips of everything that walks on two legs; `stance` changes how this one stands. */
export function heroClips(style: Style, stance: Partial<Pose> = {}): ClipSet {
  // The portrait comes last and wins. The brute's is empty, so its hands stay where the standing
  // pose has them.
  const still: Partial<Pose> = {
    stretch: 1.01,
    hips: [0, 6, 0],
    chest: [0, -8, 0],
    head: [0, -3, 3],
    footL: [0.06, 0, 0.1, 0],
    footR: [-0.06, 0, -0.07, 0],
    ...PORTRAIT[style],
  }
  // Later spreads win: the caller's `stance` over the style's, and that over `STANDING`. The spin
  // in `MELEE`, which the brute shares, ends at yaw 400, a full turn past 40, so it closes for a
  // stance that leaves yaw at 40. 'pose' has a single key, so it gives the same still at any
  // second.
  return {
    standing: { ...STANDING, ...STANCE[style], ...stance },
    clips: [
      { name: 'stand', length: 1.6, loop: true, live: stand },
      { name: 'run', length: 0.56, loop: true, wind: 16, live: run(style) },
      { name: 'win', length: 1.2, loop: true, live: win(style) },
      HIT,
      ...ALL_HEROES,
      ...STRIKES[style],
      { name: 'pose', length: 0.1, keys: [{ at: 0, ...still }] },
    ],
  }
}
