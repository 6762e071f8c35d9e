import { cornerTree } from '../../paint/cats'
import { bubble } from '../../paint/places'
import type { Kid, Skin } from '../node'
import { box, holder, img, txt } from '../nodes'
import { button } from './buttons'
import { awardStrip } from './offers'
import { section } from './widgets'

// Common parts of the screens of the cat house and the raid.

/** The title of a tab on the friends' window. */
export const catRibbon = (title: string) => [
  img('', 'ribbon', 440, 92).at(104, 84),
  txt('titleLabel', title, 'title', 300).font({ size: 36 }).at(174, 99),
]

/** Shown instead of the rows of an empty list. */
export const loneCat = <const Name extends string>(name: Name, line: string) =>
  box(name, 540, 290, img('mao', 'resources/ui/outPic/cat.png', 260, 220).cx(), txt('label', line, 'name', 540).top(236)).hide()

const tree = () => img('tree', cornerTree()).at(-2, 185)

/** The cat on the rug of the log's room, and its tree, below a list of 581 x 680. If that has many rows, a ground hides both. */
export const cornerCat = () => [
  tree(),
  img('cat', 'resources/ui/outPic/cat.png', 260, 220).at(160, 396),
  img('ground', 'card_paper', 592, 690).at(-5, -10).hide(),
]

/** Shown instead of an empty log: the cat says that there is nothing. */
export const quietCorner = (line: string) =>
  box(
    'noHaveLayer',
    581,
    680,
    tree(),
    img('mao', 'resources/ui/outPic/cat.png', 260, 220).at(160, 334),
    img('', bubble(380, 118, 'left'))
      .as('bubble')
      .at(150, 212),
    txt('label', line, 'name', 340).at(170, 242),
  ).hide()

/** Head, name and hourly earnings of a player, for a row 130 high. */
export const housePlayer = <const Name extends string>(name: Name) => [
  holder('touxiang', 100).at(14, 12),
  txt(name, '', 'name', 290, 'left').font({ size: 24 }).at(126, 22),
  txt('valueTitle', '每小时', 'small').font({ size: 20 }).at(126, 70),
  img('valueIcon', 'icon_jinbi', 32, 32).at(190, 67),
  txt('numLbl', '', 'good', 100, 'left').at(226, 68),
]

/** The player who guards a food, the time needed, and the food. 560 x 128. */
export const foodHolder = <Kids extends Kid[]>(...kids: Kids) =>
  box(
    'userLayer',
    560,
    128,
    img('bg', 'card_gold', 560, 128),
    holder('headPos', 100).at(14, 13),
    txt('nameLabel', '', 'name', 320, 'left').at(128, 22),
    txt('timeLabel', '', 'good', 320, 'left').at(128, 68),
    holder('gridPos', 88).at(454, 18),
    ...kids,
  )

/** 560 x 140. */
export const foodAwards = () =>
  box('awardLayer', 560, 140, section('title', '收获奖励').cx(), awardStrip('itemList', 520, 0.6, 100).at(20, 46))

/** The main button of a food's dialog, with its cost above. 220 x 120. */
export const foodAction = (hue: 'green' | 'yellow', label: string, icon: Skin) =>
  box(
    'btnLayer',
    220,
    120,
    img('icon', icon, 40, 40).at(66, 2),
    txt('costLabel', '', 'name', 110, 'left').at(112, 5),
    button('getBtn', hue, label, 220).top(48),
  )
