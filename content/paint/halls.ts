/*
 * Paints two large backdrops from repeated building blocks: a castle hall in a choice of colours,
 * and an arena under the open sky. Inside each drawing, small functions build one column, flag,
 * gate or row of spectators at a given place, and the closing expression stacks them from back to
 * front. Random colours and the specks of sand come from one `chance` object per drawing, so its
 * calls must keep their order for the look to stay as it is.
 */
import { chance, cloud, sun } from './landscapes'
import { blur, circle, ellipse, group, linear, type Picture, path, picture, radial, rect, repeat, stroke } from './svg'
import { darker, lighter, type Shades } from './theme'

const HALLS = {
  blue: ['#5a6fc4', '#37418f', '#1d2358'],
  wood: ['#c98a5a', '#8a5236', '#4a2618'],
  violet: ['#9a6ac4', '#5a3a8f', '#2e1a58'],
  green: ['#6aa48a', '#37705f', '#1a3f3c'],
} as const satisfies Record<string, Shades>

/** Castle hall behind full-screen pages; its middle 1280 are what a screen of that height shows. */
export const hall = (hue: keyof typeof HALLS = 'blue'): Picture => {
  const w = 720
  // The hall is laid out with y = 0 at the top of the middle part, and the group shifts everything
  // down by 160. The walls therefore start at -160 and the floor ends at 1440.
  const more = 160
  return picture(
    w,
    1280 + 2 * more,
    () => {
      const by = chance(2)
      const [light, mid, dark] = HALLS[hue]
      // `scale` acts on widths only; the shaft ends on the floor line at 560 whatever its value.
      const column = (x: number, scale: number) =>
        rect(
          x - 34 * scale,
          -more,
          68 * scale,
          560 + more,
          0,
          linear(`${darker(mid, 0.15)} ${lighter(light, 0.25)}@0.35 ${mid}@0.75 ${dark}`, 0),
        ) +
        rect(x - 46 * scale, 96, 92 * scale, 24, 6, linear(`${lighter(light, 0.3)} ${mid}`)) +
        rect(x - 42 * scale, 520, 84 * scale, 40, 6, linear(`${lighter(light, 0.2)} ${dark}`))
      const windowAt = (x: number) =>
        path(`M${x - 58} 440 V190 Q${x} 90 ${x + 58} 190 V440Z`, '#ffdf96') +
        path(`M${x - 48} 432 V194 Q${x} 108 ${x + 48} 194 V432Z`, linear('#bfe6ff #fff3c9')) +
        path(`M${x} 130 V432M${x - 48} 250H${x + 48}M${x - 48} 340H${x + 48}`, 'none', { stroke: '#c98a3a', 'stroke-width': 6 })
      const flag = (x: number) =>
        path(`M${x - 30} 150 H${x + 30} V330 L${x} 300 L${x - 30} 330Z`, linear('#ff7f5c #c4312c'), {
          stroke: '#ffd257',
          'stroke-width': 5,
        }) + circle(x, 215, 15, '#ffd65c')
      const beam = (x: number) =>
        path(`M${x - 48} 190 L${x + 48} 190 L${x + 180} 900 L${x - 60} 900Z`, linear('#fff6c9/.42 #fff6c9/0'), {
          filter: blur(14),
        })
      const windows = [w * 0.5, w * 0.16, w * 0.84]
      const bottom = 1280 + more
      // Odd rows of stones are shifted left by 45, half a step, so the ninth stone is needed to
      // fill their right end: it spans 678 to 762. The last row reaches down to 585, and the floor
      // from 560 on covers the rest.
      return group(
        `translate(0 ${more})`,
        rect(0, -more, w, bottom + more, 0, linear(`${lighter(light, 0.12)} ${mid}@0.46 ${dark}`)),
        repeat(18, j =>
          repeat(9, i =>
            rect(i * 90 - (j % 2) * 45 + 3, j * 42 + 3 - 168, 84, 36, 6, by.is(0.5) ? light : mid, { opacity: 0.25 }),
          ),
        ),
        windows.map(windowAt).join(''),
        column(w * 0.33, 1),
        column(w * 0.67, 1),
        column(0, 1.1),
        column(w, 1.1),
        flag(w * 0.33),
        flag(w * 0.67),
        path(`M0 560 H${w} V${bottom} H0Z`, linear(`${darker(mid, 0.1)} ${dark}`)),
        path(`M${w * 0.3} 560 H${w * 0.7} L${w * 1.15} ${bottom} H${-w * 0.15}Z`, linear('#d8433a #7e1f2e')),
        path(`M${w * 0.3} 560 L${-w * 0.15} ${bottom}M${w * 0.7} 560 L${w * 1.15} ${bottom}`, 'none', {
          stroke: '#ffcb52',
          'stroke-width': 10,
        }),
        windows.map(beam).join(''),
        rect(0, -more, w, bottom + more, 0, radial('#fff/0@0.5 #0a0c2c/.55', 0.5, 0.36, 0.85)),
      )
    },
    { scale: 1 },
  )
}

/** Stands, arches, flags and sand. */
export const arena = (w = 720, h = 1280): Picture =>
  picture(
    w,
    h,
    () => {
      const by = chance(4)
      const horizon = 470
      const stone = linear('#f6dcb8 #d8a878@0.6 #a8744e')
      const edge = { stroke: '#7a4a34', 'stroke-width': 3 }
      const crowd = (line: number) =>
        repeat(30, i => {
          const x = i * 25 + (line % 2) * 12
          // Later rows are lower and cover the bodies of those behind. The sine lifts the middle
          // by 39.6: row 0 goes from 262 at the edge to about 222.
          const y = 262 + line * 24 - 44 * Math.sin((Math.PI * x) / w) * 0.9
          return (
            circle(x, y + 6, 11, by.pick(['#d8433a', '#3f72dd', '#4aa244', '#f0a02c', '#8d4fd0', '#e2628f'])) +
            circle(x, y - 5, 7.5, by.pick(['#ffdcb8', '#f2b585', '#c9875a']))
          )
        })
      // Pillars stand at 0, 144 and so on up to 720, the gates halfway between, and the spectators
      // 25 apart. These steps do not depend on `w`, so they suit a width of 720.
      const pillar = (i: number) => {
        const x = i * 144
        return (
          rect(x - 17, 196, 34, 280, 4, stone, edge) +
          rect(x - 25, 188, 50, 20, 4, linear('#ffeccc #d8a878'), edge) +
          path(`M${x} 188 V120 l46 15 l-46 17`, i % 2 ? '#e2462f' : '#3f62dd', stroke('#5a2a1a', 3))
        )
      }
      const gate = (i: number) => {
        const x = 72 + i * 144
        return (
          path(`M${x - 34} 484 V430 Q${x} 384 ${x + 34} 430 V484Z`, '#6a3f34') +
          path(`M${x - 27} 484 V432 Q${x} 394 ${x + 27} 432 V484Z`, linear('#2e1626 #5a3040')) +
          [-14, 0, 14].map(dx => rect(x + dx - 2, 408, 4, 76, 0, '#a8744e')).join('')
        )
      }
      // The front wall from 372 to 484 must follow the pillars to hide their feet, and the sand
      // from 482 covers the lower edge of the gates.
      return (
        rect(0, 0, w, h, 0, linear('#3f9df0 #8fd2fb@0.2 #fff2cf@0.36')) +
        sun(w * 0.5, 130, 36, h) +
        cloud(40, 120, 0.9, 0.95) +
        cloud(520, 170, 0.8, 0.95) +
        path(`M-10 ${horizon} V250 Q${w / 2} 190 ${w + 10} 250 V${horizon}Z`, '#8a5a4a') +
        repeat(5, crowd) +
        repeat(6, pillar) +
        rect(-10, 372, w + 20, 112, 0, stone, { stroke: '#7a4a34', 'stroke-width': 4 }) +
        rect(-10, 372, w + 20, 14, 0, '#ffeccc') +
        repeat(5, gate) +
        rect(0, 482, w, h - 482, 0, linear('#f9dca0 #eec07a@0.3 #cf9450')) +
        ellipse(w / 2, 900, 430, 330, '#fff0c4', { opacity: 0.35 }) +
        ellipse(w / 2, 900, 300, 220, 'none', { stroke: '#fff8dc', 'stroke-width': 12, opacity: 0.5 }) +
        repeat(60, () => {
          const y = by.between(520, h)
          // Specks grow towards the viewer: with h = 1280 the factor is about 0.46 at y = 520 and
          // 1.4 at the lower edge. `h` has to exceed 520 for this range.
          const size = 0.4 + (y - horizon) / (h - horizon)
          return ellipse(by.between(0, w), y, 15 * size, 5 * size, by.is(0.5) ? '#b97f42' : '#fff1c9', { opacity: 0.35 })
        }) +
        rect(0, 0, w, h, 0, radial('#fff/0@0.55 #4a1c10/.45', 0.5, 0.45, 0.8))
      )
    },
    { scale: 1 },
  )
