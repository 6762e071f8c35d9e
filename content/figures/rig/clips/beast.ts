/*
 * Builds the clip set of a four-legged figure from sine-driven loops, the shared `HIT` and the
 * tables in `BEAST`. `limp` zeroes hands and feet, so paw values here are offsets from where the
 * paws rest. The loops write straight into the pose they are given, and their waves use whole
 * multiples of `turn`, so the last moment meets the first without a jerk.
 */
import { type ClipSet, limp } from '../pose'
import { BEAST } from './beast.table'
import { HIT } from './hit.table'

const { sin, cos, max, PI } = Math

/** Clips of four-legged figures: their forelegs are the arms of the skeleton. */
export const beastClips = (yaw = 52): ClipSet => ({
  standing: limp(yaw),
  clips: [
    {
      name: 'stand',
      length: 1.4,
      loop: true,
      live(p, seconds, turn) {
        // Runs from -0.036 to 0, so breathing sinks the trunk but does not lift it above its
        // resting height.
        p.body[1] = 0.018 * sin(turn) - 0.018
        p.stretch = 1 + 0.02 * sin(turn)
        // `poseTrunk` counts the head from the whole figure and gives beasts no turn back of its
        // own, so -14 brings the face from yaw 52 to 38.
        p.head = [3 * sin(turn - 0.6), -14, 0]
        p.chest[0] = 1.5 * sin(turn)
        p.blink = seconds > 1 && seconds < 1.1
      },
    },
    {
      name: 'run',
      length: 0.46,
      loop: true,
      wind: 10,
      live(p, _seconds, turn) {
        // Gives height and forward reach of a paw. It is lifted just while it travels forwards: at
        // 0 it is 0.2 up, at a quarter turn it lands 0.3 ahead, then it slides back along the
        // ground.
        const gallop = (at: number): [number, number] => [0.2 * max(0, cos(at)), 0.3 * sin(at)]
        p.yaw = 66
        p.left = [0, ...gallop(turn)]
        p.right = [0, ...gallop(turn + 0.5)]
        // The hind paws run almost half a cycle apart from the forepaws; within each pair the
        // right one is 0.5 radians ahead.
        p.footL = [0, ...gallop(turn + PI * 0.9), 0]
        p.footR = [0, ...gallop(turn + PI * 0.9 + 0.5), 0]
        p.body[1] = 0.05 * sin(turn + 1)
        p.hips[0] = 9 * sin(turn + 0.6)
        // The sign is opposite to that of the hips, which folds and opens the back with the
        // stride.
        p.chest[0] = -13 * sin(turn + 0.3)
        // Between 0 and 0.1. It raises the paws too, while `body` moves the trunk over them.
        p.jump = 0.05 + 0.05 * sin(turn + 1)
        p.stretch = 1 + 0.05 * sin(turn)
      },
    },
    {
      name: 'win',
      length: 1.2,
      loop: true,
      live(p, _seconds, turn) {
        p.face = 'happy'
        // Stays between -31 and -21, so the muzzle points up throughout while nodding twice a
        // clip.
        p.head[0] = 5 * sin(turn * 2) - 26
        p.chest[0] = -6
        p.body[1] = 0.02 * sin(turn * 2)
      },
    },
    HIT,
    ...BEAST,
  ],
})
