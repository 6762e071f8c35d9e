import {
  banner, box, button, circle, GOLD, holder, INK, img, infoButton, letters, linear, list, medal, object, packButton, photo,
  picture, pictureButton, rect, series, stroke, tabBanner, tabPage, txt, view,
} from '#view'

const plain = (colour: string) => picture(16, 16, () => rect(-4, -4, 24, 24, 0, colour))
const dot = (fill: () => string) => picture(34, 34, () => circle(17, 17, 14, fill(), stroke(INK, 3)))

const item = box('', 614, 128,
  img('', 'card_white', 150, 120).at(160, 4),
  img('', 'card_gold', 292, 120).at(318, 4),
  img('track', plain('#8a6a48'), 10, 128).at(125, 0),
  img('fill', plain('#ff9a1f'), 10, 128).at(125, 0),
  img('dot', dot(() => '#c9b08a')).at(113, 47),
  img('litDot', dot(() => linear(GOLD.join(' ')))).at(113, 47),
  txt('gateLabel', '', 'name', 70, 'right').font({ size: 32 }).at(2, 42),
  txt('', '关', 'small').font({ size: 22, bold: true }).at(76, 51),
  holder('gridPos1', 88).at(191, 19),
  series(2, 3, i => holder(`gridPos${i}`, 88).at(120 * i + 120, 19)),
  series(2, 3, i => img(`lock${i}`, 'YXJNzhezhaoWJS', 36, 40).at(120 * i + 108, 10)))

const road = banner(624, 270, 'autumn', 6,
  () => object('flying-flag', 'ruby', 310, 130, 120) + photo(20122, 'full', 340, 14, 304, 272) +
    letters('通关战令', 176, 86, 68, 'gold'))

const column = (title: string, skin: 'btn_wood_s' | 'btn_blue_s' | 'btn_red_s', left: number, w: number) =>
  box('', w, 48, img('', skin, w, 48), txt('', title, 'heading', w).font({ size: 23 }).top(5)).at(left, 422)

export default view('tongGuanZhanLingPanel',
  tabPage('通关战令', {},
    tabBanner(road, '闯关拿奖励 进阶得更多', 250),
    img('', 'plate', 220, 44).at(72, 338),
    txt('gateLabel', '', 'gold', 204).at(80, 344),
    infoButton('ruleBtn').at(612, 148),
    box('overview', 96, 104,
      pictureButton('btn', medal('scroll-unfurled', 'paper', 'sky', 76)).cx(),
      txt('', '奖励总览', 'hud', 96).top(72),
    ).at(568, 298),
    column('关卡', 'btn_wood_s', 53, 150),
    column('免费', 'btn_blue_s', 213, 150),
    column('进阶奖励', 'btn_red_s', 371, 292),
    list('itemList', 620, 538).at(53, 474),
    button('goBtn', 'blue', '去闯关', 200).at(90, 1028),
    packButton(300, true).at(330, 1018)),
  { rows: { item } })
