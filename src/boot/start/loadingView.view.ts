import { bar, barFill } from '#content/paint/surfaces'
import type { Animation2D } from '#engine/formats'
import {
  box, btn, chest, circle, darker, ellipse, group, INK, img, lighter, linear, medal, path, picture, rect, rich, stroke, view,
  word,
} from '#view'

const FUR = '#f6a64a'
const ink = stroke(INK, 4)

const boot = picture(40, 30, () => path('M4 4 H20 V12 Q36 12 36 24 Q36 27 32 27 H6 Q3 27 3 22Z', linear('#c8763a #7a3a1c'), ink))
const paw = picture(40, 30, () => ellipse(20, 16, 14, 9, linear(`${lighter(FUR)} ${FUR}`), ink))

const cat = picture(130, 110, () =>
  path('M20 74 Q-2 66 8 40 Q12 28 22 34 Q14 48 32 62Z', FUR, ink) +
    ellipse(58, 74, 40, 26, linear(`${lighter(FUR)} ${FUR}@0.5 ${darker(FUR, 0.15)}`), ink) +
    path('M66 26 L70 4 L86 18Z', FUR, ink) + path('M102 18 L116 4 L120 26Z', FUR, ink) +
    circle(94, 42, 31, linear(`${lighter(FUR)} ${FUR}@0.6 ${darker(FUR, 0.12)}`), ink) +
    path('M78 14 L84 26M92 10 V24M106 14 L101 26', 'none', stroke(darker(FUR, 0.3), 4)) + ellipse(98, 52, 17, 11, '#fff3dc') +
    circle(86, 38, 5, INK) + circle(108, 38, 5, INK) + circle(87.5, 36.5, 1.8, '#fff') + circle(109.5, 36.5, 1.8, '#fff') +
    path('M94 47 H102 L98 52Z', '#e0605a') + path('M98 52 Q92 60 86 54M98 52 Q104 60 110 54', 'none', stroke(INK, 2.5)))

const treasure = picture(112, 112, () =>
  chest(4, 0, 104) + circle(44, 62, 9, '#fff', stroke(INK, 2.5)) + circle(74, 62, 9, '#fff', stroke(INK, 2.5)) +
    circle(47, 63, 4, INK) + circle(77, 63, 4, INK))

/** A run on the spot: the feet half a step apart, the body bobbing. */
const run = (length: number): Record<string, Animation2D> => {
  const quarter = length / 4
  const foot = (n: string, x: number, y: number, half: boolean) => {
    const across = [x + 16, x, x - 16, x]
    const up = [y, y, y, y - 14]
    const keys = (values: number[]) =>
      [0, 1, 2, 3, 4].map((i): [number, number, 'inOut'] => [i * quarter, values[(i + (half ? 2 : 0)) % 4], 'inOut'])
    return [{ n, p: 'x' as const, keys: keys(across) }, { n, p: 'y' as const, keys: keys(up) }]
  }
  const bob: [number, number, 'inOut'][] = [0, 1, 2, 3, 4].map(i => [i * quarter, i % 2 ? 0 : 7, 'inOut'])
  return {
    run: {
      length,
      loop: true,
      tracks: [
        ...foot(
          'left',
          42,
          90,
          false),
        ...foot(
          'right',
          62,
          90,
          true),
        { n: 'body', p: 'y', keys: bob }],
    },
  }
}
const runner = (body: ReturnType<typeof picture>, foot: ReturnType<typeof picture>, name: string, length: number) =>
  box('', 140, 122,
    img('right', foot).as(`${name}Foot`).at(62, 90),
    img('body', body).as(`${name}Body`).at(6, 0),
    img('left', foot).as(`${name}Foot`).at(42, 90),
  ).animate(run(length), 'run')

const ageBadge = picture(88, 108, () =>
  rect(2, 2, 84, 104, 14, '#1d2b52') + rect(7, 7, 74, 94, 10, linear('#7fd0ff #2f7fe6')) + rect(7, 68, 74, 33, 8, '#fff') +
    group('translate(44 54)',
      `<text text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="44" fill="#fff">12+</text>`) +
    group('translate(44 91)',
      `<text text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="16" fill="#1d2b52">适龄提示</text>`))

export const logo = word('晨曦远征', 118)

export default view('loadingView',
  box('', 720, 1280,
    box('up', 720, 420,
      img('jiazaiyeLOGO', 'resources/ui/loadingView/logo.png', logo.w, logo.h).cx().top(96),
      btn('shilingtishi', 88, 108,
        img('bg', ageBadge).as('age'),
      ).at(20, 30),
      btn('cleanBtn', 84, 84,
        img('bg', medal('broom', 'wood', 'sky', 84)).as('clean'),
      ).right(20).top(34),
      btn('kefuBtn', 84, 84,
        img('bg', medal('headphones', 'paper', 'leaf', 84)).as('kefu'),
      ).right(20).top(134),
    ).through(),
    box('down', 720, 260,
      img('track', bar(60, 34), 612, 34).at(54, 136),
      img('H5jindutiao', barFill('yellow', 40, 22), 600, 22).at(60, 141),
      rich('version', '', 600, 'hud', 28).font({ align: 'center' }).size(600, 60).at(60, 186),
    ).at(0, 1020).through(),
  ).through(),
  { rows: { cat: runner(cat, paw, 'cat', 420), chest: runner(treasure, boot, 'chest', 360) } })
