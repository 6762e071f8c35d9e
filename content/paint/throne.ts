import { gem } from './objects'
import { blur, circle, ellipse, group, linear, path, radial, repeat, stroke } from './svg'
import { GOLD, INK } from './theme'

// The throne that waits for the winner of the emperor draw.

const LINE = stroke(INK, 4)
const mirrored = (x: number, paint: () => string) => paint() + group(`translate(${2 * x} 0) scale(-1 1)`, paint())

/** A wreath of golden leaves, open at the top, with its middle at x, y. */
export const wreath = (x: number, y: number, r: number): string =>
  mirrored(x, () =>
    repeat(10, i => {
      // From below up to the left, the leaves along the twig and away from it in turn.
      const angle = (100 + i * 14) * (Math.PI / 180)
      const [px, py] = [x + Math.cos(angle) * r, y + Math.sin(angle) * r]
      const size = (r / 200) * (1.05 - Math.abs(i - 4) * 0.05)
      const leaf = (turn: number) =>
        group(
          `translate(${px.toFixed(1)} ${py.toFixed(1)}) rotate(${100 + i * 14 + 90 + turn}) scale(${size.toFixed(3)})`,
          path(
            'M0 0 C14 -26 52 -30 84 -4 C56 20 18 22 0 0Z',
            linear('#fffbd0 #ffd24a@0.45 #d0801a', 70),
            stroke(INK, 3.5 / size),
          ),
          path('M8 -2 Q42 -8 72 -4', 'none', { ...stroke('#b5650c', 2.5), opacity: 0.6 }),
        )
      return leaf(34) + leaf(-30)
    }),
  )

const curtain = (w: number, h: number) =>
  path(
    `M-20 -20 H${w * 0.34} C${w * 0.3} ${h * 0.16} ${w * 0.2} ${h * 0.34} ${w * 0.06} ${h * 0.46} C${w * 0.1} ${h * 0.7} ${w * 0.08} ${h * 0.9} ${w * 0.1} ${h} H-20Z`,
    linear('#8e1f5a #5a1044@0.5 #3a0a34', 20),
    stroke(INK, 4),
  ) +
  repeat(4, i =>
    path(
      `M${w * (0.07 + i * 0.06)} -20 C${w * (0.08 + i * 0.05)} ${h * 0.18} ${w * (0.05 + i * 0.03)} ${h * 0.34} ${w * 0.02 + i * 5} ${h * 0.45}`,
      'none',
      {
        ...stroke(i % 2 ? '#2a0628' : '#d85a9a', 7),
        opacity: 0.3,
      },
    ),
  ) +
  ellipse(w * 0.045, h * 0.462, w * 0.05, 13, linear(GOLD.join(' ')), LINE) +
  path(`M${w * 0.04} ${h * 0.47} l-9 44 h26 l-9 -44Z`, linear('#ffe27a #c97b17'), stroke(INK, 3))

/** Its back with the wreath behind it, for a window of the given size whose middle is x; it stands on y. */
export function throneRoom(w: number, h: number, x: number, y: number): string {
  const back = (inset: number) => {
    const [half, top] = [128 - inset, y - 300 + inset]
    return `M${x - half} ${y} V${top + 96} Q${x - half} ${top + 26} ${x} ${top} Q${x + half} ${top + 26} ${x + half} ${top + 96} V${y}Z`
  }
  const tufts = repeat(5, j =>
    repeat(5 - (j % 2), i => {
      const [px, py] = [x + (i - (4 - (j % 2)) / 2) * 42, y - 216 + j * 42]
      return circle(px, py, 5, radial('#fff0a8 #c97b17'), stroke('#5a0c20', 2))
    }),
  )
  return (
    mirrored(x, () => curtain(w, h)) +
    wreath(x, y - 140, 196) +
    path(back(0), '#1a0606', { opacity: 0.4, filter: blur(8) }) +
    path(back(0), linear('#fff3a0 #ffc63a@0.4 #c26d10', 30), LINE) +
    path(back(20), radial('#ff9a86 #d8304a@0.5 #7a1030', 0.5, 0.5, 0.7), stroke(INK, 3)) +
    path(back(28), 'none', { ...stroke('#fff', 2), opacity: 0.25 }) +
    tufts +
    mirrored(x, () => circle(x - 122, y - 208, 17, radial('#fffbd0 #ffc02e@0.6 #b5650c', 0.35, 0.3, 0.8), LINE)) +
    gem(x - 24, y - 322, 48, 'sky')
  )
}
