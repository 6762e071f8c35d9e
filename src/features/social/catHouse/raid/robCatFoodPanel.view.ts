import { foodBowl, foodCard, pantry } from '#content/paint/cats'
import { smallItem } from '#content/sheets/items.table'
import {
  bar, box, button, catRibbon, frames, fullHeight, holder, img, infoButton, list, pictureButton, QUALITIES, series, txt, view,
} from '#view'

const FOODS = [['double-fish', 'teal'], ['canned-fish', 'steel'], ['shrimp', 'ruby']] as const
const card = (quality: number) => foodCard(QUALITIES[quality + 1])
const bowl = (quality: number) => foodBowl(QUALITIES[quality + 1], FOODS[quality - 1][0], FOODS[quality - 1][1])

const catFoodItem = box('', 286, 204,
  img('bg', card(1)).as('card1'),
  txt('nameLabel', '', 'heading', 200).font({ size: 23, ow: 4 }).cx().top(7),
  holder('gridPos', 88).at(12, 48),
  txt('nickLabel', '', 'name', 172, 'left').font({ size: 21 }).at(106, 48),
  txt('fightLabel', '', 'name', 172, 'left').font({ size: 19, color: '#c2560e' }).at(106, 79),
  txt('timeLabel', '', 'good', 172, 'left').font({ size: 19, color: '#2b7d1e' }).at(106, 108),
  button('getBtn', 'green', '占领', 170, 'small').cx().top(139),
  button('robBtn', 'yellow', '可掠夺', 170, 'small').cx().top(139).hide())

const myItem = box('', 180, 236,
  img('icon', bowl(1)).as('maoliang01').cx().top(30),
  txt('stateLabel', '', 'hud', 170).font({ size: 22 }).cx().top(158),
  img('barBg', 'bar', 160, 26).cx().top(192),
  bar('bar', 'fill_green', 152, 18).cx().top(195),
  box('timeLayer', 160, 26, txt('timeLabel', '', 'num', 160).font({ size: 19 })).cx().top(191),
  img('countBg', 'plate', 130, 30).cx(),
  txt('countTitle', '今日', 'hud').font({ size: 19 }).at(48, 2),
  txt('countLabel', '', 'hud', 50, 'left').font({ size: 19 }).at(94, 2))

export default view('robCatFoodPanel',
  fullHeight(box('', 720, 1280,
    catRibbon('猫粮争夺'),
    fullHeight(box('infoLayer', 720, 1280,
      img('moneyBg', 'plate', 150, 38).at(52, 191),
      img('moneyIcon', smallItem('pawToken', 48)).at(36, 185),
      txt('moneyLabel', '', 'num', 84).at(82, 195),
      pictureButton('addBtn', 'plus', 42, 42).at(166, 189),
      txt('timeLabel', '', 'good', 200, 'left').font({ size: 20 }).at(218, 197),
      button('recordBtn', 'blue', '战报', 104, 'small').at(444, 184),
      infoButton('tipsBtn').at(558, 184),
      txt('titleLabel1', '争夺中的猫粮', 'name', 300).font({ size: 23, color: '#9a5a22' }).at(174, 240),
      img('', 'heading_line', 180, 20).at(56, 246),
      img('', 'heading_line', 180, 20).at(412, 246).flip(),
      list('itemListView', 582, 556).cells({ cols: 2, gap: [10, 8] }).at(33, 276),
      img('pantry', pantry()).at(28, 842),
      txt('titleLabel2', '我的猫粮', 'heading', 300).font({ size: 27 }).at(174, 850),
      series(1, 3, i => holder(`myItemPos${i}`, 180, 236).at(42 + (i - 1) * 192, 898)),
    ).through()),
  ).through()),
  { rows: { catFoodItem, myItem }, pictures: { ...frames('card', 2, 3, card), ...frames('maoliang0', 2, 3, bowl) } })
