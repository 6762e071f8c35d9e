/*
 * Paints the sky around the floating islands: a piece of trunk that can be stacked, and a sea of
 * clouds. Both join strings of shapes from back to front. The trunk has one generator for its
 * leaves, while every bank of clouds makes its own, so one bank can change without touching the
 * others.
 */
import { seeded } from '#core/math/random'
import { cloud } from './landscapes'
import { circle, ellipse, fullScreen, group, linear, linearAcross, path, picture, radial, rect, repeat, stroke } from './svg'

// Where the floating islands are.

/** The trunk that carries the floating islands, 684 x 1368; it goes on downwards. */
export const skyTrunk = () =>
  picture(
    684,
    1368,
    () => {
      const random = seeded(5)
      // The curve starts and ends at the same x and in the same direction, 40 across for 342 down,
      // so pieces set below each other join without a kink.
      const edge = (x: number) => `M${x} 0 C${x + 40} 342 ${x - 40} 1026 ${x} 1368`
      const leaf = (i: number) => {
        const left = i % 2
        const line = stroke('#2a5e2a', 4)
        // The rotation acts before the mirroring, so leaves on both sides tilt alike, by -20 to 10
        // degrees.
        return group(
          `translate(${left ? 270 : 414} ${60 + i * 96}) scale(${left ? -1 : 1} 1) rotate(${-20 + random() * 30})`,
          path('M0 0 Q60 -64 132 -22 Q84 40 0 0Z', linear('#c9f07a #4f9c3a'), line),
          path('M8 -2 Q60 -20 112 -20', 'none', { ...line, opacity: 0.5 }),
        )
      }
      // A mark is 130 long in steps of 152, so the last one ends at 1346 and none is cut at the
      // seam.
      const bark = (i: number) =>
        path(`M${290 + (i % 4) * 32} ${i * 152} q${10 - (i % 3) * 10} 60 0 130`, 'none', {
          ...stroke('#24482a', 5),
          opacity: 0.25,
        })
      return (
        path(`${edge(262)} H422 C382 1026 462 342 422 0Z`, linear('#4a7a3a #a8d86a@0.35 #6cb04a@0.65 #2f5e2e', 0)) +
        repeat(9, bark) +
        // Without a line across, where the next piece begins.
        path(edge(262) + edge(422), 'none', { stroke: '#24482a', 'stroke-width': 6 }) +
        repeat(13, leaf)
      )
    },
    { scale: 1 },
  )

/** High above the clouds: far islands in the haze, and banks of clouds that rise towards the lower edge. */
export function cloudSeaScene(): string {
  const bank = (seed: number, y: number, r: number, colours: string) => {
    const random = seeded(seed)
    const fill = linearAcross(colours, 0, y - r * 0.6, 0, y + 190)
    const puff = (i: number) =>
      circle(i * 76 - 24 + random() * 20, y + r * (0.1 + random() * 0.5), r * (0.7 + random() * 0.45), fill)
    // The box fills the bank from y + r / 4 down. Each puff's top lies at least r / 10 above y, so
    // the puffs stand out over its straight edge.
    return repeat(11, puff) + rect(0, y + r * 0.25, 720, 1600 - y, 0, fill)
  }
  const far = (x: number, y: number, size: number) =>
    group(
      `translate(${x} ${y}) scale(${size})`,
      path('M-60 0 L-40 26 L-16 30 L4 62 L24 32 L44 24 L60 0Z', linear('#9ab4e4 #b9d8f6')),
      ellipse(0, 0, 60, 11, '#a9dcc8'),
      path('M-18 0 V-26 L-8 -42 L2 -26 V-34 L12 -54 L22 -34 V0Z', '#8fa6dc'),
    )
  return (
    rect(0, 0, 720, 1600, 0, linear('#2f6fdc #5fa8f2@0.25 #a9dcfb@0.5 #ffe6c0@0.72 #ffd0a0')) +
    circle(560, 330, 300, radial('#ffffff #fff6d8/.6@0.25 #ffffff/0')) +
    repeat(9, i =>
      group(`translate(560 330) rotate(${i * 40 + 12})`, path('M0 0 L-40 900 L40 900Z', linear('#fff/.16 #fff/0'))),
    ) +
    cloud(40, 470, 0.8, 0.85) +
    cloud(500, 560, 1, 0.8) +
    cloud(-30, 720, 1.2, 0.75) +
    cloud(590, 860, 1.1, 0.8) +
    far(110, 620, 0.7) +
    far(640, 700, 0.55) +
    bank(3, 960, 52, '#d8ecff #8fc0f0') +
    bank(4, 1070, 62, '#f2f9ff #a4c8f2') +
    bank(5, 1190, 74, '#ffffff #bcd2f6@0.7 #c8c4ee') +
    bank(6, 1320, 86, '#fffaf2 #f6d8d8@0.7 #d8b8e0') +
    bank(7, 1460, 96, '#fff6e4 #ffd8b8')
  )
}
export const cloudSea = () => fullScreen(cloudSeaScene)
