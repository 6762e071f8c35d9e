import { seeded } from '#core/math/random'
import { crystals } from './copyPlaces'
import { bush } from './landscapes'
import { object } from './objects'
import { blur, circle, ellipse, fullScreen, group, linear, type Picture, path, radial, rect, repeat, stroke } from './svg'
import { INK, type Shades } from './theme'

// Where the bosses live, 720 x 1600. A boss stands at 360, 841; its paper covers what lies below 916.

const GROUND = 760
const light = (x: number, y: number, r: number, colour: string, opacity = 0.7) =>
  circle(x, y, r, radial(`${colour}/${opacity} ${colour}/0`))
const mirrored = (half: string) => half + group('translate(720 0) scale(-1 1)', half)

function peaks(seed: number, foot: number, height: number, step: number, fill: string, cap?: string): string {
  const random = seeded(seed)
  return repeat(Math.ceil(760 / step), i => {
    const [x, top, half] = [i * step - 10, foot - height * (0.55 + random() * 0.45), step * (0.7 + random() * 0.3)]
    const snow = `M${x} ${top} L${x - half * 0.34} ${top + (foot - top) * 0.34} l${half * 0.16} -10 l${half * 0.16} 16 l${half * 0.18} -14 L${x + half * 0.34} ${top + (foot - top) * 0.34}Z`
    return path(`M${x - half} ${foot} L${x} ${top} L${x + half} ${foot}Z`, fill) + (cap ? path(snow, cap) : '')
  })
}

/** The trodden round on which the boss stands. */
const arena = ([pale, mid, dark]: Shades, rune: string) =>
  ellipse(360, 862, 330, 84, dark, { opacity: 0.55 }) +
  ellipse(360, 848, 318, 76, radial(`${pale} ${mid}@0.75 ${dark}`), stroke(dark, 4)) +
  ellipse(360, 848, 262, 58, 'none', { ...stroke(rune, 4), 'stroke-dasharray': '34 14', opacity: 0.75 })

/** Motes that float in the air. */
const motes = (seed: number, count: number, colour: string) => {
  const random = seeded(seed)
  return repeat(count, () =>
    circle(random() * 720, 330 + random() * 640, 1.5 + random() * 3.5, colour, { opacity: 0.35 + random() * 0.6 }),
  )
}

/** Grass before the boss, seen on tall screens. */
const blades = (seed: number, light: string, dark: string) => {
  const random = seeded(seed)
  return repeat(34, i =>
    group(
      `translate(${random() * 720} ${950 + random() * 150}) scale(${1 + random()})`,
      path('M-10 0 Q-8 -10 -13 -15 Q-4 -10 -3 -2 Q-2 -14 1 -20 Q4 -12 4 -2 Q8 -10 14 -13 Q9 -6 10 0Z', i % 2 ? light : dark, {
        opacity: 0.7,
      }),
    ),
  )
}

const boulder = (x: number, y: number, scale: number, [pale, mid, dark]: Shades) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    path('M-60 0 L-52 -44 L-22 -74 L24 -66 L54 -34 L62 0Z', linear(`${pale} ${mid}@0.5 ${dark}`), stroke(INK, 4)),
    path('M-22 -74 L24 -66 L6 -34 L-34 -30Z', '#fff', { opacity: 0.22 }),
  )

const LEAVES: Shades = ['#c9ec6a', '#57a83c', '#235f33']

/** Old trees around a clearing. */
function forest(): string {
  const random = seeded(5)
  const trunk = (x: number, w: number, fill: string) =>
    path(
      `M${x - w} 0 Q${x - w * 0.6} 520 ${x - w * 1.9} 800 q${w * 0.5} 18 ${w} 6 t${w} 4 t${w} -6 t${w * 0.8} -4 Q${x + w * 0.6} 520 ${x + w} 0Z`,
      fill,
      stroke(INK, 3),
    )
  const mushroom = (x: number, y: number, scale: number, cap: string) =>
    group(
      `translate(${x} ${y}) scale(${scale})`,
      path('M-9 0 Q-6 -22 -10 -36 H10 Q6 -22 9 0Z', linear('#fff8e4 #d8c09a'), stroke(INK, 3)),
      path('M-34 -32 Q-30 -66 0 -68 Q30 -66 34 -32 Q0 -22 -34 -32Z', linear(cap), stroke(INK, 3)),
      circle(-14, -46, 5, '#fff') + circle(6, -54, 6, '#fff') + circle(20, -40, 4, '#fff'),
    )
  return (
    rect(0, 0, 720, 1600, 0, linear('#1d5a4a #5fb06a@0.24 #d8f59a@0.42 #f4ffc8@0.46')) +
    light(360, 600, 360, '#fffbd0', 0.95) +
    repeat(9, i => rect(i * 92 - 10, 0, 16 + random() * 20, GROUND, 0, '#8fc47a', { opacity: 0.75 })) +
    repeat(7, i => rect(i * 122 - 14, 0, 30 + random() * 18, GROUND, 0, '#5a9a5c', { opacity: 0.8 })) +
    repeat(5, i =>
      path(`M${150 + i * 90} 300 l-70 560 h70 l40 -560Z`, linear('#fffbd0/.5 #fffbd0/0'), { filter: blur(5), opacity: 0.6 }),
    ) +
    repeat(14, i => bush(i * 58 - 10, GROUND + 6, 0.72, ['#b8e878', '#69b04c', '#3a7a44'])) +
    rect(0, GROUND - 4, 720, 860, 0, linear('#a8de62 #5fae42@0.2 #2f7a3a')) +
    arena(['#e9f0a8', '#a9c96a', '#3f7a38'], '#fffbd0') +
    trunk(52, 44, linear('#7a4a2c #b07444@0.4 #4a2818', 0)) +
    trunk(676, 50, linear('#8a5430 #b07444@0.35 #4a2818', 0)) +
    rect(0, 0, 720, 330, 0, linear('#1f5a38 #3f9444')) +
    repeat(30, i =>
      circle((i * 97) % 760, 330 + random() * 60 - Math.abs(360 - ((i * 97) % 760)) * 0.1, 62, i % 2 ? '#2f7a3c' : '#3f9444'),
    ) +
    repeat(60, i =>
      circle(random() * 740 - 10, 330 - i * 6, 40 + random() * 24, ['#34803f', '#4a9c44', '#59b04a'][i % 3], { opacity: 0.7 }),
    ) +
    bush(86, 868, 1.1, LEAVES) +
    bush(650, 880, 1.2, LEAVES) +
    mushroom(166, 806, 0.9, '#ff8a6a #c4283a') +
    mushroom(204, 822, 0.6, '#ffb05a #d8602a') +
    mushroom(566, 812, 0.8, '#c9a0ff #6a3ac0') +
    mirrored(bush(40, 1060, 1.5, LEAVES) + mushroom(150, 1040, 0.9, '#ff8a6a #c4283a')) +
    blades(5, '#c9ec6a', '#2f7a3a') +
    motes(9, 60, '#fffbb0')
  )
}

/** Standing stones under the moon. */
function stones(): string {
  const stone = (x: number, y: number, scale: number, height: number) =>
    group(
      `translate(${x} ${y}) scale(${scale})`,
      ellipse(0, 2, 70, 16, '#0c1030', { opacity: 0.5 }),
      path(
        `M-48 0 L-42 ${-height} L-12 ${-height - 26} L34 ${-height - 8} L46 0Z`,
        linear('#aab4dc #626a9c@0.5 #33386a', 20),
        stroke(INK, 4),
      ),
      path(`M-42 ${-height} L-12 ${-height - 26} L34 ${-height - 8} L6 ${-height + 18}Z`, '#8fd06a', { opacity: 0.8 }),
      path(`M0 ${-height * 0.72} v${height * 0.4} m-16 ${-height * 0.26} l16 16 l16 -16`, 'none', stroke('#7ff4ff', 6)),
      light(0, -height * 0.5, 70, '#7ff4ff', 0.45),
    )
  return (
    rect(0, 0, 720, 1600, 0, linear('#0f1242 #2a2f88@0.24 #6a62c8@0.4 #c8a4e8@0.48')) +
    motes(3, 50, '#ffffff') +
    light(360, 520, 330, '#e8e4ff', 0.7) +
    circle(360, 520, 132, radial('#fffef0 #efe8c8@0.7 #cfc4b8')) +
    circle(318, 486, 22, '#c9bda8', { opacity: 0.5 }) +
    circle(396, 552, 30, '#c9bda8', { opacity: 0.45 }) +
    peaks(4, GROUND, 250, 120, '#4a4a94') +
    peaks(8, GROUND, 170, 90, '#34396f') +
    mirrored(stone(150, 748, 0.72, 190) + stone(262, 742, 0.5, 170)) +
    rect(0, GROUND - 22, 720, 880, 0, linear('#5a8f86 #2f5a6a@0.2 #182a48')) +
    arena(['#b8c4e0', '#7480a8', '#2a3058'], '#8ff4ff') +
    mirrored(stone(44, 880, 1.15, 270)) +
    mirrored(bush(150, 862, 0.62, ['#7ac0a0', '#34746c', '#17404c'])) +
    mirrored(boulder(60, 1050, 1, ['#aab4dc', '#626a9c', '#33386a'])) +
    blades(6, '#7ac0a0', '#17404c') +
    motes(12, 50, '#8ff4ff')
  )
}

/** A nest between streams of lava. */
function volcano(): string {
  const spire = (x: number, y: number, scale: number) =>
    group(
      `translate(${x} ${y}) scale(${scale})`,
      path(
        'M-70 0 L-46 -150 L-30 -120 L-8 -300 L22 -150 L38 -190 L74 0Z',
        linear('#8a5260 #4a2638@0.5 #1e0f1c', 10),
        stroke(INK, 4),
      ),
      path('M-8 -300 L-2 -120 L-22 0 H10 L22 -150Z', '#1a0a14', { opacity: 0.35 }),
      path('M-34 -4 L-22 -70 L-34 -104 M44 -4 L32 -60', 'none', stroke('#ff8a2a', 5)),
    )
  const egg = (x: number, y: number) =>
    group(
      `translate(${x} ${y})`,
      path('M0 -44 C24 -40 30 0 0 4 C-30 0 -24 -40 0 -44Z', linear('#f0dcff #a67ae0@0.6 #5a34a0', 60), stroke(INK, 4)),
      circle(-6, -24, 5, '#fff', { opacity: 0.6 }) + circle(9, -12, 4, '#5a34a0', { opacity: 0.6 }),
    )
  return (
    rect(0, 0, 720, 1600, 0, linear('#1e0c28 #5a1a3a@0.2 #c43a2c@0.36 #ffb04a@0.47')) +
    repeat(7, i => ellipse(40 + i * 110, 330 + (i % 3) * 34, 110, 34, '#3a1430', { opacity: 0.6, filter: blur(8) })) +
    light(360, 470, 260, '#ffd07a', 0.9) +
    path(
      'M60 760 L250 470 Q290 452 320 470 L400 470 Q430 452 470 470 L660 760Z',
      linear('#8a3440 #4a1c30'),
      stroke('#2a101e', 3),
    ) +
    path(
      'M262 466 Q360 500 458 466 L430 540 L412 620 L396 545 L372 700 L350 540 L330 580 L306 520Z',
      linear('#fff3a0 #ff9a2a@0.3 #e0401c'),
    ) +
    repeat(9, i => circle(300 + i * 15, 440 - (i % 4) * 30, 5 + (i % 3) * 3, '#ffd24a')) +
    peaks(6, GROUND, 190, 110, '#3e1a30') +
    rect(0, GROUND - 14, 720, 880, 0, linear('#6a3440 #3a1c2c@0.16 #180c18')) +
    path(
      'M-10 800 Q90 780 130 812 T120 880 T-10 916Z M730 790 Q650 786 620 822 T650 890 T730 910Z',
      linear('#fff08a #ff8a2a@0.4 #e03a1a'),
      stroke('#2a101e', 5),
    ) +
    arena(['#d89a7a', '#8a5250', '#2e1422'], '#ffb04a') +
    mirrored(spire(26, 800, 1.1)) +
    spire(170, 772, 0.5) +
    egg(196, 846) +
    egg(232, 862) +
    object('crossed-bones', 'bone', 498, 812, 62, { ink: 2.6 }) +
    mirrored(boulder(70, 1056, 1.1, ['#9a6468', '#4a2638', '#1e0f1c'])) +
    path('M230 990 l50 26 l-16 30 l56 34 M520 984 l-44 30 l20 26 l-40 40', 'none', stroke('#ff8a2a', 6)) +
    motes(14, 70, '#ffc45a')
  )
}

/** A frozen pass below the northern lights. */
function glacier(): string {
  const aurora = (x: number, colour: string) =>
    path(
      `M${x} 180 q60 90 -10 190 t30 200 h70 q-50 -100 10 -200 t-10 -190Z`,
      linear(`${colour}/0 ${colour}/.65@0.5 ${colour}/0`),
      {
        filter: blur(9),
      },
    )
  const icicles = (random: () => number) =>
    repeat(16, i => {
      const [x, long] = [i * 48, 60 + random() * 90 + Math.abs(i - 7.5) * 16]
      return path(
        `M${x - 27} 290 L${x} ${300 + long} L${x + 27} 290Z`,
        linear('#8cc4f0 #d8f2ff@0.6 #ffffff'),
        stroke('#4f86cc', 2.5),
      )
    }) + rect(0, 0, 720, 300, 0, linear('#2f5fa8 #8cc4f0'))
  return (
    rect(0, 0, 720, 1600, 0, linear('#0f2260 #2a5ab0@0.22 #7fc0ee@0.38 #e8f8ff@0.47')) +
    motes(2, 40, '#ffffff') +
    aurora(120, '#6affc8') +
    aurora(300, '#7fe8ff') +
    aurora(500, '#c08aff') +
    peaks(3, GROUND, 330, 190, linear('#8fb8e4 #5a86c4'), '#ffffff') +
    peaks(9, GROUND, 200, 120, linear('#c0dcf4 #86aede'), '#ffffff') +
    rect(0, GROUND - 14, 720, 880, 0, linear('#ffffff #cfe6f8@0.14 #86aed8')) +
    arena(['#ffffff', '#b8dcf6', '#5a86b8'], '#5ac8f0') +
    mirrored(crystals(70, 846, 1.9, 'sky', '#7fb0dc') + crystals(176, 786, 0.9, 'teal', '#8fbce0')) +
    mirrored(boulder(18, 900, 1, ['#ffffff', '#c4dcf0', '#7a9cc8'])) +
    mirrored(crystals(80, 1062, 1.3, 'sky', '#8ab6e0')) +
    path('M230 980 l60 34 l-10 28 l50 30 M530 976 l-50 40 l24 20 l-30 44', 'none', stroke('#9cc8ec', 5)) +
    icicles(seeded(7)) +
    motes(16, 70, '#ffffff')
  )
}

const LAIRS = { forest, stones, volcano, glacier } as const
export const lair = (kind: keyof typeof LAIRS): Picture => fullScreen(LAIRS[kind])
