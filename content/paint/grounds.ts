/*
 * Paints the backdrops on which heroes, treasures, star patterns and tips are shown. Each picture
 * is a string of SVG shapes joined from back to front, and beams, the golden stand and banks of
 * clouds are pieces that larger scenes share. Stars and clouds take their scatter from a generator
 * that is made afresh from a fixed number inside the drawing, so a picture comes out the same each
 * time.
 */
import { seeded } from '#core/math/random'
import { GILT } from './growth'
import {
  blur,
  circle,
  clip,
  ellipse,
  fullScreen,
  group,
  linear,
  linearAcross,
  path,
  picture,
  radial,
  rect,
  repeat,
  stroke,
} from './svg'
import { INK, mix, QUALITIES } from './theme'

// What heroes and treasures stand on, between the page's hall and the figure.

const beams = (x: number, y: number, length: number, opacity: number) => {
  // The tip lies at the origin, so the rotation below turns the beam about the common centre. A
  // beam is about 12.6 degrees wide, which leaves some 17 degrees free at steps of 30.
  const beam = path(`M0 0L${-length * 0.11} ${-length}L${length * 0.11} ${-length}Z`, linear('#fff3b0/0 #fff3b0/.75'), {
    opacity,
  })
  return repeat(12, i => group(`translate(${x} ${y}) rotate(${i * 30 + 8})`, beam))
}

/** A round golden stand with a blue carpet; its middle lies at x, y. */
export const stand = (x: number, y: number, scale = 1) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    ellipse(0, 26, 212, 46, '#0a0c2c', { opacity: 0.45, filter: blur(6) }),
    ellipse(0, 18, 200, 46, INK),
    ellipse(0, 12, 196, 43, linear('#ffe9a0 #d38a28')),
    ellipse(0, 2, 196, 43, linear('#fff6c8 #f0b848')),
    ellipse(0, 1, 170, 35, linear('#7f93f0 #4054c4')),
    ellipse(0, -1, 130, 25, radial('#fff/.9 #bcd0ff/.4@0.5 #8fa4ff/0')),
  )

/** Behind the hero of the growth screens, 720 x 600. */
export const heroStage = () => picture(720, 600, () => beams(360, 300, 330, 0.5) + stand(360, 500), { scale: 1 })

/** Clouds across a scene 720 wide, from y down. They `rise` that much towards the edges. */
export function cloudBank(random: () => number, y: number, r: number, colours: string, rise = 0): string {
  // The gradient is laid in the scene's coordinates and shared by all shapes of the bank, so the
  // overlapping circles and boxes show no seams.
  const lit = linearAcross(colours, 0, y - r, 0, y + 280)
  const puff = (i: number) => {
    const x = i * 66 - 4
    // The lift grows with the square of the distance from the middle: nothing at x = 360, a
    // quarter of `rise` at 180, all of it at 0. The random part only lowers a puff, by up to 0.6
    // r.
    const top = y - (Math.abs(x - 360) / 360) ** 2 * rise + random() * r * 0.6
    return circle(x, top, r * (0.8 + random() * 0.4), lit) + rect(x - 36, top, 72, 400, 0, lit)
  }
  // Puffs stand 66 apart over boxes 72 wide, so neighbours overlap. This last box closes the bank
  // from y + r down; the boxes of 400 must reach it, so `rise` and `r` together have to stay below
  // about 400.
  return repeat(12, puff) + rect(0, y + r, 720, 1600 - y, 0, lit)
}

/** A summit above the clouds: a stairway leads up to the shrine between floating crystals. 720 x 1600; the leader's feet stand at 360, 860. */
export const awakeningShrine = () =>
  fullScreen(() => {
    // The 130 stars draw four numbers each before the first bank of clouds draws any, so another
    // count of stars reshapes all the clouds.
    const random = seeded(11)
    const crystal = (x: number, y: number, scale: number) =>
      group(
        `translate(${x} ${y}) scale(${scale})`,
        circle(0, 0, 110, radial('#9fe8ff/.55 #9fe8ff/0')),
        path('M0 -84 L34 -30 L26 44 L0 84 L-26 44 L-34 -30Z', linear('#e8fbff #6fc4ff@0.45 #7a4fe0'), stroke('#241a66', 5)),
        path('M0 -80 L10 -26 L0 80 L-30 -29Z', '#fff', { opacity: 0.35 }),
      )
    const terrace = (i: number) => {
      const [y, rx, ry] = [972 - i * 44, 396 - i * 62, 98 - i * 17]
      return (
        ellipse(360, y + 20, rx + 3, ry + 4, '#1a1248') +
        ellipse(360, y + 16, rx, ry, linear('#3a2c8a #7a66cc@0.5 #3a2c8a', 0)) +
        ellipse(360, y, rx, ry, linear('#a48fe8 #5c48b0'), { stroke: linear(GILT), 'stroke-width': 4 })
      )
    }
    /** Wider towards the viewer. */
    const stair = (i: number) => {
      // The squared term stretches the distances downwards: step 0 starts at 1052, step 11 at
      // 1597.6 and step 12 beyond the lower edge.
      const [y, half, height] = [1052 + i * 32 + i * i * 1.6, 120 + i * 15, 32 + i * 3.2]
      return (
        path(
          `M${360 - half} ${y} H${360 + half} L${372 + half} ${y + height} H${348 - half}Z`,
          linear('#8f7ade #5442a4@0.35 #3a2c80'),
        ) + rect(358 - half, y, 2 * half + 4, 5, 2, linear('#ffe9a0 #d38a28'))
      )
    }
    const column = (x: number, y: number, scale: number) =>
      group(
        `translate(${x} ${y}) scale(${scale})`,
        rect(-30, 0, 60, 420, 4, linear('#4a3c98 #b0a0f0@0.35 #4a3c98@0.8 #2c2268', 0), stroke('#1a1248', 4)),
        repeat(3, i => rect(-16 + i * 13, 34, 5, 380, 2, '#2c2268', { opacity: 0.5 })),
        rect(-42, -6, 84, 24, 6, linear(GILT), stroke('#1a1248', 4)),
        circle(0, -52, 74, radial('#9fe8ff/.7 #9fe8ff/0')),
        path('M0 -104 Q26 -62 18 -34 Q10 -12 0 -10 Q-12 -12 -19 -34 Q-22 -62 0 -104Z', linear('#f2fdff #7fd4ff@0.5 #5a5ff0')),
      )
    // The nearest clouds come after the columns and the stairs because they hide their lower ends;
    // a column's shaft ends at 1010 + 420 * 1.05 = 1451.
    return (
      rect(0, 0, 720, 1600, 0, linear('#0c0a34 #2a1c78@0.25 #8a4ab8@0.47 #ffb08a@0.57 #b06ac0@0.66 #3a2880')) +
      repeat(130, () => circle(random() * 720, random() * 780, 0.8 + random() * 2, '#fff', { opacity: 0.3 + random() * 0.7 })) +
      circle(360, 660, 380, radial('#fff3c0/.75 #e8a0ff/.3@0.45 #e8a0ff/0')) +
      repeat(2, i => circle(360, 650, 250 + i * 34, 'none', { stroke: '#ffe9a0', 'stroke-width': 5 - i * 3, opacity: 0.4 })) +
      beams(360, 660, 460, 0.3) +
      path(
        'M-10 900 L70 760 L150 870 L230 800 L300 900 H420 L490 790 L570 870 L650 750 L730 880 V1100 H-10Z',
        linear('#8a64c8 #5a3c9c'),
      ) +
      path(
        'M-10 980 L40 860 L110 930 L170 880 L240 980 H480 L560 870 L620 940 L690 850 L730 920 V1200 H-10Z',
        linear('#6a4cb4 #42308c'),
      ) +
      cloudBank(random, 990, 46, '#d8b4f0 #8a68cc') +
      cloudBank(random, 1090, 58, '#b89ae8 #6248ac') +
      repeat(3, terrace) +
      repeat(13, stair) +
      column(12, 1010, 1.05) +
      column(708, 1010, 1.05) +
      cloudBank(random, 1316, 70, '#8a70d0 #35247c') +
      stand(360, 860, 0.95) +
      crystal(84, 640, 1) +
      crystal(640, 700, 0.85) +
      crystal(132, 440, 0.45) +
      crystal(664, 530, 0.4)
    )
  })

/** A chart of the night sky in a golden ring, for the star patterns, 720 x 600. */
export const starChart = () =>
  picture(
    720,
    600,
    () => {
      const random = seeded(7)
      const ring = (r: number, width: number) =>
        circle(360, 300, r, 'none', { stroke: linear('#fff6b8 #ffc63a@0.5 #c26d10'), 'stroke-width': width })
      // These fill a square of 480 whose corners lie outside the ring; the filter below keeps
      // those less than 260 from the middle.
      const stars = Array.from({ length: 60 }, () => [
        360 + (random() - 0.5) * 480,
        300 + (random() - 0.5) * 480,
        1 + random() * 2.6,
      ])
      const points = Array.from({ length: 6 }, (_, i) => {
        const angle = (i * Math.PI) / 3 - Math.PI / 2
        // The clamp pulls in only the top and the bottom point, from 210 to 163 off the middle
        // height: point 0 lands at 360, 129. The others are 105 off and stay as they are.
        return [360 + 190 * Math.cos(angle), 292 + Math.max(Math.min(210 * Math.sin(angle), 163), -163)]
      })
      const line = (from: number[], to: number[]) => path(`M${from}L${to}`, 'none', { ...stroke('#bcd0ff', 3), opacity: 0.55 })
      // Joining each point with the next and with the one after that gives the six sides and two
      // triangles, 12 lines without a duplicate.
      return (
        circle(360, 304, 292, '#0a0c2c', { opacity: 0.5, filter: blur(6) }) +
        circle(360, 300, 284, INK) +
        circle(360, 300, 276, radial('#5a6ae0 #2f3aa0@0.5 #141a4e', 0.5, 0.42, 0.7)) +
        stars
          .filter(([x, y]) => Math.hypot(x - 360, y - 300) < 260)
          .map(([x, y, r]) => circle(x, y, r, '#fff', { opacity: 0.75 }))
          .join('') +
        points.map((point, i) => line(point, points[(i + 1) % 6]) + line(point, points[(i + 2) % 6])).join('') +
        ring(278, 9) +
        ring(232, 2.5) +
        ring(96, 2.5)
      )
    },
    { scale: 1 },
  )

/** The coloured head of a tip, 530 x 158, by quality. */
export const tipHead = (quality: number) => {
  // Expects a whole number from 0; beyond the last quality, the last colours are used.
  const [light, mid, dark] = QUALITIES[Math.min(quality, QUALITIES.length - 1)]
  return picture(
    530,
    158,
    () =>
      clip(
        rect(0, 0, 530, 158, 14, '#000'),
        rect(0, 0, 530, 158, 0, linear(`${mix(mid, light, 0.35)} ${mid}@0.45 ${dark}`, 20)),
        group('translate(86 80) scale(.9)', beams(0, 0, 330, 0.35)),
        ellipse(430, 170, 240, 80, dark, { opacity: 0.5, filter: blur(14) }),
        repeat(9, i =>
          group(
            `translate(${250 + i * 34} ${24 + ((i * 53) % 104)}) rotate(45)`,
            rect(-3 - (i % 3), -3 - (i % 3), 6 + 2 * (i % 3), 6 + 2 * (i % 3), 1, '#fff', { opacity: 0.35 }),
          ),
        ),
      ) + rect(1.5, 1.5, 527, 155, 13, 'none', { stroke: linear(`#fff/.8 ${light}/.2`), 'stroke-width': 3 }),
  )
}
