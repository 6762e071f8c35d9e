/*
 * Builds the clip set of a slime from a breathing loop, a hop used by two clips, the shared `HIT`
 * and the tables in `SLIME`. `hop` takes a height and returns the function for each moment, so
 * 'run' and 'win' differ in how high they go. It repeats every 0.6 seconds, so clips that use it
 * must last a multiple of that to loop smoothly.
 */
import { type ClipSet, limp, type Pose } from '../pose'
import { HIT } from './hit.table'
import { SLIME } from './slime.table'

const { sin, PI } = Math

/** Squash, fly, land: twice for .6 seconds each. */
const hop = (height: number) => (p: Pose, seconds: number) => {
  const u = (seconds % 0.6) / 0.6
  // Crouches from 1 down to 0.7 and back before take-off.
  if (u < 0.22) p.stretch = 1 - 0.3 * sin((u / 0.22) * PI)
  else if (u < 0.8) {
    const v = (u - 0.22) / 0.58
    // A parabola that is 0 at both ends and reaches `height` at v = 0.5.
    p.jump = height * 4 * v * (1 - v)
    // Long at take-off with 1.22, already flattening to 0.88 when it lands.
    p.stretch = 1.22 - 0.34 * v
    // Leans back on the rise and forward on the fall, level at the top. On the ground the chest is
    // left as the pose had it.
    p.chest[0] = 24 * v - 12
  } else p.stretch = 0.7 + 0.3 * sin((((u - 0.8) / 0.2) * PI) / 2)
}

export const slimeClips = (yaw = 46): ClipSet => ({
  standing: limp(yaw),
  clips: [
    {
      name: 'stand',
      length: 1.2,
      loop: true,
      live(p, seconds, turn) {
        p.stretch = 1 + 0.09 * sin(turn)
        // Chest and head trail the breath by 0.7 and 1 radians, which makes the body wobble like
        // jelly.
        p.chest[2] = 3 * sin(turn - 0.7)
        p.head[0] = 2 * sin(turn - 1)
        p.blink = seconds > 0.9 && seconds < 1.02
      },
    },
    { name: 'run', length: 0.6, loop: true, live: hop(0.42) },
    {
      name: 'win',
      length: 1.2,
      loop: true,
      live(p, seconds) {
        hop(0.6)(p, seconds)
        p.face = 'happy'
        p.yaw = 30
      },
    },
    HIT,
    ...SLIME,
  ],
})
