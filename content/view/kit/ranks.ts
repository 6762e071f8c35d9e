import { object } from '../../paint/objects'
import { circle, ellipse, linear, picture, rect, stroke } from '../../paint/svg'
import { INK, MATERIALS, type Material } from '../../paint/theme'
import type { Kid } from '../node'
import { box, holder, img, txt } from '../nodes'
import { rankMedal } from './ladders'

// Common parts of leaderboards. `PodiumPlace` and `RankRowPlayer` fill these nodes; each screen adds its own values.

const STEPS = { 1: ['gold', 250, 0], 2: ['steel', 24, 40], 3: ['copper', 476, 56] } as const

const pedestal = (of: Material, h: number) =>
  picture(220, h, () => {
    const [light, mid, dark] = MATERIALS[of]
    return (
      rect(6, 24, 208, h, 8, linear(`${dark} ${mid}@0.3 ${light}@0.5 ${mid}@0.7 ${dark}`, 0), stroke(INK, 4)) +
      ellipse(110, 26, 106, 22, linear(`${mid} ${light}`), stroke(INK, 4)) +
      rect(14, 56, 192, 92, 12, '#1c1038', { opacity: 0.78 }) +
      circle(27, 34, 22, linear(`${light} ${mid}`), stroke(INK, 3))
    )
  })

function podiumPlace<const Place extends 1 | 2 | 3, Kids extends Kid[]>(place: Place, kids: Kids) {
  const [of, x, drop] = STEPS[place]
  return box(
    `ren${place}`,
    220,
    460 - drop,
    img('', pedestal(of, 210 - drop))
      .as(`pedestal${place}`)
      .top(250),
    img(
      'emptyImg',
      picture(130, 130, () => object('laurel-crown', of, 5, 5, 120)),
    )
      .as(`laurel${place}`)
      .at(45, 136),
    holder('modelPos', 140, 200).at(40, 78),
    holder('titlePos', 2, 2)
      .zoom(0.55)
      .at(110, place === 1 ? -8 : 16),
    txt('rankLabel', `${place}`, 'heading', 44).font({ size: 28 }).at(5, 265),
    txt('nameLabel', '', 'hud', 186).font({ size: 22 }).cx().top(308),
    ...kids,
  ).at(x, drop)
}

/** "renList" with the places "ren1" to "ren3", 720 x 460. `values` makes the nodes of each, for y 338 to 396 and 220 wide. */
export const rankPodium = <Kids extends Kid[]>(values: () => Kids) =>
  box('renList', 720, 460, podiumPlace(2, values()), podiumPlace(3, values()), podiumPlace(1, values())).through()

const badge = rankMedal(4)

/** A row of 669 x 130 with place, head, name and title up to x 400; `values` go to the right of them. */
export const rankRow = <Kids extends Kid[]>(...values: Kids) =>
  box(
    '',
    669,
    130,
    img('bg', 'card_white', 661, 124).at(4, 2),
    img('rankBg', badge).at(45, 22),
    txt('rankLabel', '', 'num', 50).font({ size: 24 }).at(58, 44),
    img('wsbd', 'level_plate', 96, 38).at(30, 43).hide(),
    txt('noRankLbl', '未上榜', 'num', 96).at(30, 47).hide(),
    holder('headPos', 100).at(132, 13),
    holder('titlePos', 2, 2).zoom(0.45).at(318, 33),
    txt('nameLabel', '', 'name', 170).font({ size: 23 }).at(234, 54),
    ...values,
  )

/** The heading of a column in such rows, centred around `middle`. */
export const rankHeader = <const Name extends string>(name: Name, text: string, middle: number) =>
  txt(name, text, 'name', 120)
    .font({ size: 22, color: '#9a5a22' })
    .at(middle - 60, 0)
