import { bush, chance, cloud, flowers, LANDS, pine, tree, tufts } from './landscapes'
import { object } from './objects'
import { blur, circle, ellipse, group, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { INK } from './theme'

const inked = stroke(INK, 4)

const tent = (x: number, y: number, size: number, [light, dark]: readonly [string, string]) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    ellipse(0, 4, 118, 16, '#1a3a1a', { opacity: 0.3 }),
    path('M-104 0 L-22 -122 L22 -122 L104 0Z', linear(`${light} ${dark}`, 20), inked),
    repeat(3, i =>
      path(`M${-62 + i * 48} 0 L${-14 + i * 11} -122 L${-4 + i * 11} -122 L${-38 + i * 48} 0Z`, '#fff3d0', { opacity: 0.55 }),
    ),
    path('M-30 0 Q-6 -50 0 -92 Q6 -50 30 0Z', '#3a1c18', inked),
    path('M30 0 Q12 -34 0 -92 Q40 -50 46 0Z', light, inked),
    path('M0 -122 V-160', 'none', stroke(INK, 5)),
    path('M2 -160 L34 -149 L2 -138Z', '#ff7a4a', stroke(INK, 3)),
  )

/** A post that has taken many blows. */
const dummy = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    ellipse(0, 2, 42, 9, '#1a3a1a', { opacity: 0.3 }),
    rect(-6, -60, 12, 62, 4, '#8a5a34', inked),
    rect(-56, -112, 112, 13, 6, '#a8703c', inked),
    path('M-26 -126 Q0 -138 26 -126 L22 -56 Q0 -46 -22 -56Z', linear('#ffe2a0 #d9a04a'), inked),
    path('M-23 -104 Q0 -96 24 -104 M-22 -78 Q0 -70 22 -78', 'none', stroke('#8a4a1c', 5)),
    circle(0, -152, 25, linear('#ffe9b8 #e0ac58'), inked),
    path('M-12 -158 l8 8 m0 -8 l-8 8 M4 -158 l8 8 m0 -8 l-8 8', 'none', stroke(INK, 3.5)),
  )

const fire = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    circle(0, -36, 120, radial('#ffe27a/.75 #ffb84a/.25@0.5 #ffb84a/0')),
    ellipse(0, 2, 60, 13, '#5a4a3a', { opacity: 0.5 }),
    group('rotate(12)', rect(-48, -12, 96, 15, 7, '#8a5a34', inked)),
    group('rotate(-12)', rect(-48, -12, 96, 15, 7, '#a8703c', inked)),
    path(
      'M0 -112 Q42 -62 34 -30 Q26 -8 0 -8 Q-26 -8 -34 -32 Q-36 -52 -18 -66 Q-14 -50 -6 -52 Q-14 -82 0 -112Z',
      linear('#ffd24a #ff6a2a'),
      inked,
    ),
    path('M2 -66 Q20 -42 14 -26 Q8 -14 0 -14 Q-14 -14 -16 -30 Q-10 -42 2 -66Z', linear('#fffbd0 #ffd24a')),
  )

/** Above a camp or home, stretched as high as there is room. It fades into the paper. */
export const paperSky = (of: 'camp' | 'home') => picture(16, 256, () => rect(0, 0, 16, 256, 0, linear(SKIES[of])), { scale: 1 })
const SKIES = { camp: '#8fd0f8/0 #8fd0f8/.6@0.6 #d3f2ff', home: '#a8e6d8/0 #a8e6d8/.6@0.6 #d8f6d0' }

/** High in a `paperSky`, with room for words between them. */
export const highClouds = () => picture(600, 190, () => cloud(52, 106, 0.95, 0.85) + cloud(472, 68, 0.75, 0.7))

/** The heroes' camp, 656 x 600, below a `paperSky` that ends at 350. */
export const heroCamp = () =>
  picture(
    656,
    600,
    () => {
      const by = chance(17)
      const { pines, trees } = LANDS.spring
      return (
        cloud(90, 150, 0.8, 0.9) +
        cloud(470, 110, 0.6, 0.8) +
        path('M0 330 Q90 260 190 300 T400 280 T656 310 V420 H0Z', linear('#a9dcd8 #b6e5b0')) +
        [40, 110, 170, 486, 548, 620].map((x, i) => pine(x, 342 + (i % 2) * 10, 0.9, pines)).join('') +
        path('M0 350 Q200 318 340 334 T656 340 V600 H0Z', linear('#b7ea6c #8ed052@0.2 #6cba45@0.6 #4b9c3d')) +
        tree(by, 44, 380, 0.95, trees) +
        tree(by, 620, 376, 1, trees) +
        tree(by, 548, 356, 0.7, trees) +
        path('M300 340 Q330 420 200 600 H480 Q420 440 330 340Z', linear('#fbe7b0 #f0d190@0.4 #dcb26c')) +
        tufts(by, 656, 360, 596, ['#3f8f38', '#d4f58a']) +
        tent(176, 436, 1.05, ['#7f9cff', '#3a4fc0']) +
        tent(444, 424, 0.85, ['#ff9a76', '#c4402c']) +
        dummy(560, 520, 0.92) +
        object('archery-target', 'bone', 40, 440, 92, { inner: '#d8402c' }) +
        fire(330, 510, 0.86) +
        bush(20, 596, 0.9, trees) +
        bush(640, 600, 1, trees) +
        flowers(by, 656, 480, 590) +
        ellipse(330, 596, 240, 26, '#1a3a1a', { opacity: 0.35, filter: blur(10) })
      )
    },
    { scale: 1, round: 14 },
  )

const toadstool = (x: number, y: number, size: number, [light, dark]: readonly [string, string]) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    ellipse(0, 2, 44, 9, '#12301a', { opacity: 0.3 }),
    path('M-13 0 Q-8 -30 -12 -54 H12 Q8 -30 13 0Z', linear('#fffbe8 #e4cfa0', 0), inked),
    path('M-54 -48 Q-46 -108 0 -110 Q46 -108 54 -48 Q0 -34 -54 -48Z', linear(`${light} ${dark}`), inked),
    [
      [-22, -74, 9],
      [8, -90, 8],
      [28, -68, 10],
      [-2, -58, 6],
    ]
      .map(([u, v, r]) => circle(u, v, r, '#fff6dc'))
      .join(''),
  )

/** The elves' home in an old stump, 690 x 540, below a `paperSky` that ends at 300. */
export const elfHome = () =>
  picture(
    690,
    540,
    () => {
      const by = chance(29)
      const leaves = ['#a8ecb0', '#3fae7c', '#1c6a5c'] as const
      const pane = (x: number, y: number) =>
        circle(x, y, 46, radial('#ffe27a/.6 #ffe27a/0')) +
        circle(x, y, 15, radial('#fffbd0 #ffc94a'), inked) +
        path(`M${x - 14} ${y} H${x + 14} M${x} ${y - 14} V${y + 14}`, 'none', stroke(INK, 3))
      const spark = () =>
        circle(by.between(20, 670), by.between(120, 480), by.between(5, 11), radial('#fffbd0 #ffe27a/.5@0.3 #ffe27a/0'))
      return (
        path('M0 290 Q120 236 260 274 T520 262 T690 280 V400 H0Z', linear('#9ad8b8 #7cc890')) +
        tree(by, 70, 330, 1.15, leaves) +
        tree(by, 630, 326, 1.2, leaves) +
        tree(by, 170, 306, 0.75, leaves) +
        tree(by, 540, 300, 0.7, leaves) +
        path('M0 312 Q180 284 345 298 T690 306 V540 H0Z', linear('#a8e47c #6cc25e@0.3 #3c9450')) +
        path('M318 420 Q330 470 250 540 H450 Q380 470 372 420Z', linear('#fbe7b0 #dcb26c')) +
        tufts(by, 690, 330, 530, ['#2f8a4c', '#d4f5a0']) +
        ellipse(345, 430, 150, 20, '#12301a', { opacity: 0.35 }) +
        path(
          'M232 262 Q240 370 196 430 Q268 446 345 440 Q422 446 494 430 Q450 370 458 262Z',
          linear('#7d4319 #c98a4a@0.35 #8a4e20@0.75 #5a2c10', 0),
          inked,
        ) +
        repeat(5, i =>
          path(`M${262 + i * 42} 300 q6 40 -4 ${70 + (i % 2) * 26}`, 'none', { ...stroke('#5a2c10', 3), opacity: 0.6 }),
        ) +
        ellipse(345, 262, 113, 30, radial('#fff0c8 #e8b872'), inked) +
        repeat(2, i => ellipse(345, 262, 82 - i * 36, 20 - i * 9, 'none', stroke('#c99756', 3))) +
        path('M308 438 V378 a37 37 0 0 1 74 0 V438Z', linear('#ff9a76 #c4402c'), inked) +
        circle(368, 404, 5, '#ffe27a', stroke(INK, 2.5)) +
        pane(272, 350) +
        pane(418, 350) +
        path('M388 250 Q396 206 436 196 Q440 232 404 252Z', linear('#c8f58a #4fae48'), inked) +
        toadstool(128, 470, 1, ['#ff9aa8', '#d8324a']) +
        toadstool(196, 492, 0.6, ['#ffd98a', '#e8902c']) +
        toadstool(566, 472, 1.05, ['#9ad0ff', '#3a6fe0']) +
        toadstool(500, 500, 0.62, ['#e0b0ff', '#8a48d0']) +
        bush(26, 538, 0.9, leaves) +
        bush(668, 538, 1, leaves) +
        flowers(by, 690, 420, 530) +
        repeat(22, spark) +
        ellipse(345, 536, 260, 24, '#12301a', { opacity: 0.35, filter: blur(10) })
      )
    },
    { scale: 1, round: 14 },
  )
