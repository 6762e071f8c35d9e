/*
 * Builds a forest clearing as one string of SVG shapes, laid down from back to front, so that
 * later ones cover earlier ones. Small helpers return the markup of one plant or light each, and
 * the scene joins their strings. Scattered places come from an index, not from random numbers, so
 * the same arguments give the same shapes.
 */
import { blur, circle, ellipse, faded, group, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { INK } from './theme'

// The forest clearing where the elves live.

const LIGHTS = {
  day: {
    sky: '#3fb6a8 #b9f0c0@0.6 #fffbd0',
    far: '#5cc0a0',
    near: '#2c8a78',
    leaf: '#1f7a4c',
    grass: '#b4e86a #4fae48@0.4 #1e6a40',
  },
  night: {
    sky: '#171450 #35409c@0.5 #62d0d0',
    far: '#3a62a8',
    near: '#23357c',
    leaf: '#143a5c',
    grass: '#4fc8a8 #1f7a78@0.3 #0f2c48',
  },
} as const

/** Evenly scattered numbers from 0 to 1. */
const scatter = (i: number, step: number) => (i * step) % 1

/**
 * The foot is twice as wide as the top, and its curve sags to ground + 29. For the trunks in the
 * back, the grass drawn later hides that sag.
 */
const trunk = (x: number, width: number, ground: number, fill: string) =>
  path(
    `M${x - width / 2} 0 C${x - width * 0.3} ${ground * 0.6} ${x - width * 0.4} ${ground - 30} ${x - width} ${ground + 14} ` +
      `Q${x} ${ground + 44} ${x + width} ${ground + 14} C${x + width * 0.4} ${ground - 30} ${x + width * 0.3} ${ground * 0.6} ${x + width / 2} 0Z`,
    fill,
  )

/**
 * The origin is the foot of the stem, so scaling keeps it on the ground. `cap` must be a bare
 * colour, since opacities and a stop are appended to it.
 */
const mushroom = (x: number, y: number, scale: number, cap: string) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    circle(0, -44, 78, radial(`${cap}/.5 ${cap}/0`)),
    path('M-11 -40 Q-18 -4 -14 0 H14 Q18 -4 11 -40Z', linear('#fffbe8 #d8c49a', 0), stroke(INK, 3)),
    path('M-44 -38 C-44 -88 44 -88 44 -38 Q0 -26 -44 -38Z', linear(`#ffffff ${cap}@0.45`), stroke(INK, 3)),
    ellipse(-20, -50, 8, 6, '#fffef2') + ellipse(6, -62, 7, 5, '#fffef2') + ellipse(24, -46, 6, 5, '#fffef2'),
  )

const firefly = (x: number, y: number, r: number) =>
  circle(x, y, r * 4, radial('#fff6a0/.7 #fff6a0/0')) + circle(x, y, r, '#fffde0')

/** The grass begins at `ground`, the leaves end about `canopy`. */
export function gladeScene(light: keyof typeof LIGHTS, w: number, h: number, ground: number, canopy: number): string {
  const { sky, far, near, leaf, grass } = LIGHTS[light]
  const crown = (i: number, lift: number, fill: string) =>
    circle((w * i) / 9, canopy - lift - 110 * Math.sin((Math.PI * i) / 9) - 24 * (i % 2), 84, fill)
  const tuft = (i: number) => {
    // Equal steps would put all tufts on one diagonal. Tuft 1 gets 0.618 of the width and 0.377 of
    // the way from ground + 40 to `h`.
    const [x, y] = [w * scatter(i, 0.618), ground + 40 + (h - ground - 40) * scatter(i, 0.377)]
    return path(`M${x - 9} ${y - 11} L${x - 3} ${y} V${y - 16} M${x + 2} ${y} L${x + 9} ${y - 12}`, 'none', stroke('#e0ffb0', 3))
  }
  // The sky ends at ground + 20, where the grass begins at both edges, so no gap opens between
  // them.
  return (
    rect(0, 0, w, ground + 20, 0, linear(sky)) +
    faded(
      0.55,
      repeat(9, i => trunk((w * (i + 0.3 * scatter(i, 0.7))) / 8, 20 + 18 * scatter(i, 0.41), ground, far)),
    ) +
    [0.17, 0.84].map(at => trunk(w * at, 54, ground, near)).join('') +
    repeat(12, i => circle((w * i) / 11, ground + 8, 34 + 22 * scatter(i, 0.618), i % 2 ? near : far)) +
    path(`M0 ${ground + 20} Q${w / 2} ${ground - 24} ${w} ${ground + 20} V${h} H0Z`, linear(grass)) +
    ellipse(w / 2, ground + 150, w * 0.44, 96, '#f4ffc8', { opacity: 0.28, filter: blur(24) }) +
    faded(0.3, repeat(44, tuft)) +
    [0, w].map(x => trunk(x, 92, ground + 60, linear('#3a2440 #6b4448@0.5 #3a2440', 0))).join('') +
    repeat(10, i => crown(i, 0, near)) +
    rect(0, 0, w, Math.max(canopy - 84, 0), 0, leaf) +
    repeat(10, i => crown(i, 36, leaf)) +
    faded(
      0.35,
      repeat(40, i => circle(w * scatter(i, 0.618), (canopy - 130) * scatter(i, 0.43), 22 + (i % 4) * 8, near)),
    ) +
    mushroom(44, ground + 84, 0.95, '#ff6a8a') +
    mushroom(98, ground + 66, 0.5, '#ffc63a') +
    mushroom(w - 46, ground + 80, 0.85, '#58c8ff') +
    mushroom(w - 100, ground + 60, 0.48, '#c88aff') +
    repeat(30, i => firefly(w * scatter(i, 0.755), canopy + (ground + 160 - canopy) * scatter(i, 0.569), 1.6 + (i % 3)))
  )
}

/**
 * Width and height are picked by position, so this line must follow any reordering of the scene's
 * parameters.
 */
export const glade = (...place: Parameters<typeof gladeScene>) => picture(place[1], place[2], () => gladeScene(...place))
