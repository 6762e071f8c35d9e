import { listGround, tintedGround, titleBand } from '../../paint/activities'
import { plainObject } from '../../paint/objects'
import type { Material } from '../../paint/theme'
import type { Kid, Skin } from '../node'
import { box, img, list, strip, txt } from '../nodes'
import { packButton } from './shops'
import { rowCover } from './widgets'

export * from '../../paint/activities'
export * from '../../paint/welfare'

/**
 * The row that `ActivityRow` fills: a pack, a target or a task. Use a paper band for titles with coloured parts. `below` stays free at
 * its lower edge, for a list without gaps.
 */
export const activityRow = (band: Material, w = 691, h = 165, gap = 12, below = 0) =>
  box(
    '',
    w,
    h,
    img('bg', 'card_white', w, h - below),
    img('MRTHJMhtbtdmanghe', titleBand(band)).as('MRTHJMhtbtdmanghechang').at(2, 1),
    txt('titleLabel', '', band === 'paper' ? 'name' : 'heading', 350, 'left')
      .font({ size: 24 })
      .at(20, 6),
    strip('itemList', 470, 100)
      .cells({ gap: [gap, 0], zoom: 0.6 })
      .at(20, Math.round((h - 49) / 2)),
    txt('limitLabel', '', 'name', 190)
      .font({ size: 22 })
      .at(w - 202, h - 143),
    box('progress', 160, 15, img('', 'bar_small', 160, 15), img('fill', 'fill_green_small', 154, 10).at(3, 2))
      .at(w - 187, h - 111)
      .hide(),
    img('lock', 'YXJNzhezhaoWJS', 50, 60)
      .at(w - 132, h - 98)
      .hide(),
    packButton().at(w - 191, h - 91),
    rowCover(w, h - 2 - below),
  )

/** A clock and the label of a countdown on a plate, 44 high. */
export const timePlate = <const Name extends string>(name: Name, w = 230) =>
  box(
    '',
    w,
    44,
    img('', 'plate', w - 16, 38).at(16, 3),
    img('CZFLJMSZTB', plainObject('alarm-clock', 'gold', 44)),
    txt(name, '', 'num', w - 62, 'left')
      .font({ color: '#b9ff6a', out: '#174a12' })
      .at(54, 7),
  )

/** A line below a banner's title. */
export const bannerLine = <const Name extends string>(name: Name, words: string) =>
  txt(name, words, 'heading', 390, 'left').font({ size: 25 }).at(36, 180)

export const slogan = (words: string) => bannerLine('tipsLabel', words)

/**
 * Background, banner and list of a page that `ActivityListPanel` fits to the screen. Panels with several banners set the
 * colour of the background. Further nodes are placed on the banner.
 */
export const activityPage = <Kids extends Kid[]>(
  ground: Material | 'tinted',
  banner: Skin,
  listHeight: number,
  ...kids: Kids
) => [
  img('bg', ground === 'tinted' ? tintedGround : listGround(ground), 720, 944).at(0, 336),
  list('listView', 691, listHeight)
    .cells({ gap: [0, 10] })
    .at(14, 352),
  box('topView', 720, 340, img('topBg', banner, 720, 340), timePlate('tiemLabel').at(32, 226), ...kids),
]
