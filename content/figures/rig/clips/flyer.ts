/*
 * Builds the clip set of a flying figure by laying one wing beat over nearly everything it does.
 * `flap` adds to `jump` and scales `stretch` instead of replacing them, so it can share a pose
 * with keyed values or with a slower sway. The loops call it directly, and `flapping` attaches it
 * to `HIT` and the tables.
 */
import { type ClipPlan, type ClipSet, limp, type Pose } from '../pose'
import { FLYER } from './flyer.table'
import { HIT } from './hit.table'

const { sin, cos, PI } = Math

/** The body sinks while the wings rise. */
function flap(p: Pose, seconds: number, beats = 3.2): void {
  // Counts in seconds, not in the clip's own `turn`, so a loop closes only if it holds whole
  // beats: at 3.2 a second, 1.25 seconds hold 4 and 0.625 hold 2. Check this when changing a
  // length.
  const turn = seconds * beats * PI * 2
  p.wing = sin(turn)
  p.jump += 0.07 * cos(turn + 0.6)
  p.stretch *= 1 + 0.04 * sin(turn + 0.8)
}

/** Wing beats a second while it does something else. */
const BEATS: Record<string, number | undefined> = { attack: 3.75, skill_01: 4, skill_02: 4 }

/**
 * A name missing from `BEATS` gives undefined, which lets the default of 3.2 apply. The listed
 * rates end on a whole beat, as in 'attack' with 3.75 * 0.8 = 3. The clip is copied because `HIT`
 * is shared with the other clip sets. 'die' keeps the wings its keys set.
 */
const flapping = (clip: ClipPlan): ClipPlan =>
  clip.name === 'die' ? clip : { ...clip, live: (p, seconds) => flap(p, seconds, BEATS[clip.name]) }

export const flyerClips = (yaw = 46): ClipSet => ({
  standing: limp(yaw),
  clips: [
    {
      name: 'stand',
      length: 1.25,
      loop: true,
      live(p, seconds, turn) {
        flap(p, seconds)
        p.jump += 0.05 * sin(turn)
        p.chest[2] = 5 * sin(turn)
        p.blink = seconds > 0.9 && seconds < 1
      },
    },
    {
      name: 'run',
      length: 0.625,
      loop: true,
      live(p, seconds) {
        flap(p, seconds)
        // The chest leans far forward, but the head is counted from the whole figure, so at 6 it
        // stays nearly level.
        p.chest[0] = 22
        p.head[0] = 6
      },
    },
    {
      name: 'win',
      length: 1.25,
      loop: true,
      live(p, seconds, turn) {
        flap(p, seconds)
        p.face = 'happy'
        p.jump += 0.2 * sin(turn)
        // Swings between 6 and 86 around a fixed 46, whatever yaw the set was built with.
        p.yaw = 46 + 40 * sin(turn)
      },
    },
    ...[HIT, ...FLYER].map(flapping),
  ],
})
