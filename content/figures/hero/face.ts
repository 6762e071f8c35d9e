/*
 * Lays a face on a head as thin shapes, collected in a single Drawing. `drawFace` works out one
 * `Eye` record per side and passes it to the eye helpers, then adds the mouth below. Open,
 * laughing and hurt eyes are all drawn in the same place, as are the resting and the shouting
 * mouth; the bone named with a shape tells which of these groups it belongs to. The small number
 * before the colour sets how high a shape lies, and so what covers what.
 */
import { type AnyColour, blend } from '../sculpt/colour'
import { Drawing } from '../sculpt/drawing'
import { ease, SIDES, type Vec2 } from '../sculpt/math'
import type { Layer } from '../sculpt/mesh'
import type { Sculpt } from '../sculpt/sculpt'
import type { Mood } from './look'

export interface Face {
  skin: AnyColour
  eyes: AnyColour
  mood: Mood
  /** Height, distance from the middle and size of the eyes. */
  eyeY?: number
  eyeX?: number
  eyeSize?: number
  lash?: AnyColour
  lashes?: boolean
  browColour?: AnyColour
  /**
   * Thickness of the brow stroke: it starts at 1.15 times this at the inner end and thins to 0.4
   * times at the outer.
   */
  brow?: number
  blush?: AnyColour | 'none'
  mouth?: boolean
}

const { sin, cos, min } = Math

/** Height of a brow's inner and outer end against its middle: they carry the mood. */
const BROWS: Record<Mood, [inner: number, outer: number]> = {
  brave: [-0.03, 0.018],
  soft: [0.016, -0.012],
  sly: [-0.034, 0.022],
  calm: [0, -0.006],
  old: [-0.01, -0.01],
  angry: [-0.05, 0.03],
}

const SMILE: Vec2[] = [
  [-0.058, 0.016],
  [-0.024, -0.008],
  [0.024, -0.008],
  [0.058, 0.016],
]
/**
 * Offsets from the middle of the mouth. A mood without an entry takes `SMILE`.
 */
const MOUTHS: Partial<Record<Mood, Vec2[]>> = {
  sly: [
    [-0.045, 0.002],
    [0, -0.012],
    [0.05, 0.018],
  ],
  calm: [
    [-0.03, 0],
    [0, -0.004],
    [0.03, 0],
  ],
}

/**
 * Shifts the inner end of the upper lid, fading to 0.3 of the value at the next point and to
 * nothing further out. Negative values lower it, for a sterner look.
 */
const UPPER_LID_TILT: Partial<Record<Mood, number>> = { brave: -0.012, sly: -0.018 }

/** Draws eyes, brows and mouth on a head. Expressions hang on bones that clips show and hide. */
export function drawFace(head: Sculpt, face: Face): Layer[] {
  const { eyeY = 1.245, eyeX = 0.165, eyeSize = 1, mood, lash = 0x3a1c28 } = face
  const drawing = new Drawing(head)
  for (const [, side] of SIDES) {
    const w = 0.073 * eyeSize
    const h = 0.109 * eyeSize * (mood === 'sly' ? 0.86 : 1)
    // `x` already carries the side. Within the helpers, `- side` points to the nose and `+ side`
    // to the temple, so one set of numbers serves both eyes.
    const eye = { drawing, face, lash, size: eyeSize, x: eyeX * side, y: eyeY, w, h, side }
    drawBall(eye)
    drawLids(eye)
    drawShut(eye)
    drawCheek(eye)
  }
  // Only an explicit false leaves the mouth out, and the shouting one goes with it.
  if (face.mouth !== false) drawMouth(drawing, eyeY - 0.165, face.skin, mood)
  return [drawing]
}

interface Eye {
  drawing: Drawing
  face: Face
  lash: AnyColour
  size: number
  x: number
  y: number
  /** Half sizes. */
  w: number
  h: number
  side: 1 | -1
}

/** White, iris, pupil and two highlights, each lying a little higher. */
function drawBall({ drawing, face, size, x, y, w, h, side }: Eye): void {
  const deep = blend(face.eyes, 0x1a0c30, 0.72)
  const light = blend(face.eyes, 0xffffff, 0.28)
  // The bounds run downwards, so the iris is deep at its top and grows light towards the bottom.
  const shade = (_dx: number, dy: number) => blend(deep, light, ease(0.045 * size, -0.085 * size, dy))
  const inner = x - side * 0.006
  drawing.oval([x, y], w * 1.13, h, 0.004, blend(0xffffff, 0xcfd4f2, 0.25), 'eyes', { power: 2.2 })
  drawing.oval([inner, y - 0.004], w * 0.93, h * 0.95, 0.007, shade, 'eyes', { power: 2.1, rings: 4, corners: 22 })
  drawing.oval([inner, y + 0.004], w * 0.46, h * 0.52, 0.01, blend(deep, 0x080414, 0.6), 'eyes', { rings: 1, corners: 14 })
  // Light comes from one side: both eyes carry the highlight at the same place.
  const spot = { rings: 1, corners: 14 }
  drawing.oval([x - 0.022 * size, y + 0.044 * size], 0.027 * size, 0.031 * size, 0.013, 0xffffff, 'eyes', spot)
  const glint = blend(face.eyes, 0xffffff, 0.75)
  drawing.oval([x + 0.024 * size, y - 0.046 * size], 0.013 * size, 0.015 * size, 0.013, glint, 'eyes', spot)
}

function drawLids({ drawing, face, lash, x, y, w, h, side }: Eye): void {
  const { mood, lashes, brow = 0.026, browColour = lash } = face
  const tilt = UPPER_LID_TILT[mood] ?? 0.004
  const lid: Vec2[] = [
    [x - side * w * 1.15, y + h * 0.62 + tilt],
    [x - side * w * 0.3, y + h * 1.06 + tilt * 0.3],
    [x + side * w * 0.7, y + h * 0.98],
    [x + side * w * 1.42, y + h * 0.5],
  ]
  // Thickness swells from about 0.023 at the inner end to 0.042 near t = 0.42 and ends at 0.012.
  // `min` stops the sine at half a turn; at t = 1 it would otherwise get 1.02 and dip below zero.
  // Height 0.0145 puts the lid over the highlights at 0.013.
  drawing.stroke(lid, t => 0.012 + 0.03 * sin(Math.PI * min(1, t * 0.9 + 0.12)), 0.0145, lash, 'eyes')
  if (lashes) {
    const wing: Vec2[] = [
      [x + side * w * 1.1, y + h * 0.72],
      [x + side * w * 1.72, y + h * 0.86],
    ]
    drawing.stroke(wing, t => 0.022 * (1 - t) + 0.004, 0.015, lash, 'eyes', 4)
  }
  const [inner, outer] = BROWS[mood]
  const above = y + h * 1.55
  const arch: Vec2[] = [
    [x - side * w * 0.95, above + inner],
    [x + side * w * 0.1, above + 0.014],
    [x + side * w * 1.2, above + outer],
  ]
  // On the head bone, not the eye bone, so the brows don't depend on which eyes are shown.
  drawing.stroke(arch, t => brow * (1.15 - 0.75 * t), 0.012, browColour, 'head', 8)
}

/** Laughing arcs, and the > < of a figure that is hurt. */
function drawShut({ drawing, lash, x, y, w, side }: Eye): void {
  const arc: Vec2[] = [
    [x - w * 1.2, y - 0.03],
    [x - w * 0.55, y + 0.035],
    [x, y + 0.052],
    [x + w * 0.55, y + 0.035],
    [x + w * 1.2, y - 0.03],
  ]
  drawing.stroke(arc, t => 0.014 + 0.016 * sin(Math.PI * t), 0.012, lash, 'happy')
  const corner: Vec2 = [x - side * w * 0.8, y]
  drawing.stroke([[x + side * w, y + 0.06], corner], 0.024, 0.012, lash, 'hurt', 4)
  // A hair higher than the stroke before it, because the two overlap at the corner.
  drawing.stroke([corner, [x + side * w, y - 0.06]], 0.024, 0.0125, lash, 'hurt', 4)
}

function drawCheek({ drawing, face, x, y, h, side }: Eye): void {
  const { blush = 0xff5a50, skin } = face
  if (blush === 'none') return
  const at: Vec2 = [x + side * 0.075, y - h * 1.28]
  drawing.oval(at, 0.052, 0.026, 0.004, blend(skin, blush, 0.36), 'head', { corners: 14 })
}

function drawMouth(drawing: Drawing, y: number, skin: AnyColour, mood: Mood): void {
  const lips = (MOUTHS[mood] ?? SMILE).map(([x, dy]): Vec2 => [x, y + dy])
  drawing.stroke(lips, t => 0.01 + 0.011 * sin(Math.PI * t), 0.008, blend(skin, 0x8a1f2a, 0.72), 'mouth', 8)
  // Same half width as the smile, but 0.018 high above the middle and 0.062 deep below it, so the
  // jaw seems to drop.
  const open = (angle: number): Vec2 => [cos(angle) * 0.058, (sin(angle) > 0 ? 0.018 : 0.062) * sin(angle)]
  drawing.shape([0, y], open, 0.008, 0x7a1a2c, 'shout', 18, 2)
  // This oval and the white one lie above the dark opening and stay inside it at the middle: down
  // to 0.054 of 0.062, up to 0.016 of 0.018.
  drawing.oval([0, y - 0.034], 0.034, 0.02, 0.012, 0xff8a80, 'shout', { corners: 12, rings: 1 })
  drawing.oval([0, y + 0.008], 0.04, 0.008, 0.012, 0xffffff, 'shout', { corners: 12, rings: 1 })
}
