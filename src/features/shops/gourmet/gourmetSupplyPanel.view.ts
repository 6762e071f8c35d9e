import {
  box, button, dialog, ellipse, frames, grid, HUES, holder, INK, img, linear, list, object, picture, plainObject, radiance, rect,
  repeat, rich, series, strip, stroke, surface, txt, view,
} from '#view'

const table = picture(600, 230,
  () =>
    radiance(600, 230, 300, 70, ['#fff0c0', '#f09a4a', '#a3401c']) + rect(0, 140, 600, 90, 0, '#fff8ec') +
      repeat(15, i => rect(i * 40 + 10, 140, 20, 90, 0, HUES.red[1], { opacity: 0.35 })) +
      repeat(3, i => rect(0, 146 + i * 32, 600, 16, 0, HUES.red[1], { opacity: 0.35 })) + rect(0, 138, 600, 4, 0, INK),
  { round: 16 })

const DISHES = [['wrapped-sweet', 'gold'], ['cake-slice', 'pink']] as const
const dish = (id: number) =>
  picture(170, 160, () =>
    ellipse(85, 128, 80, 26, linear('#ffffff #c9d6e6'), stroke(INK, 3)) + ellipse(85, 125, 56, 15, '#dfe8f4') +
      object(DISHES[id - 1][0], DISHES[id - 1][1], 23, 12, 124))

const selectItem = box('', 190, 190,
  box('selectBg', 190, 190,
    img('', 'glow', 190, 190),
    img('', 'jindutiaoxuanzhong', 190, 190)),
  img('icon', 'toumingtuceng', 170, 160).at(10, 4),
  img('', 'level_plate', 90, 32).cx().top(150),
  txt('label', '', 'num', 84).cx().top(151))

const item = box('', 578, 124,
  img('selectBg', 'card_white', 578, 124),
  box('active', 0, 0).at(448, 87),
  holder('icon', 100).at(12, 10),
  txt('label1', '', 'name', 260, 'left').at(126, 16),
  img('CZFLJMSZTBhei', plainObject('stopwatch', 'gold', 34)).at(424, 17),
  txt('label2', '', 'good', 100, 'left').at(460, 20),
  rich('label3', '', 436, 'body', 26).font({ size: 20 }).at(126, 60))

const CARD_HUES = ['green', 'red'] as const

export default view('gourmetSupplyPanel',
  dialog('美食补给', 680, 1000, { close: 'DTSKDtips01dagban' },
    img('table', table).at(40, 70),
    img('', 'photo_frame', 612, 240).at(34, 65),
    strip('selectList', 480, 190).cells({ gap: [100, 0] }).at(100, 92),
    img('', 'hollow', 600, 116).at(40, 318),
    grid('effect', 2, [10, 16],
      ...series(1, 4, i => txt(`label${i}`, '', 'good', 280).font({ size: 23 })),
    ).at(55, 338),
    list('itemList', 600, 330).cells({ gap: [0, 50] }).at(51, 486),
    txt('', '主角技能·一', 'name').font({ size: 22, color: '#9a5a22' }).at(58, 450),
    txt('', '主角技能·二', 'name').font({ size: 22, color: '#9a5a22' }).at(58, 624),
    txt('label1', '', 'small', 270).at(50, 796),
    txt('timeLbl', '', 'bad', 270).font({ size: 19 }).at(360, 796),
    button('btn1', 'blue', '观看广告', 264, 'large').at(52, 826),
    button('btn2', 'green', '享用', 264, 'large').at(364, 826),
    rich('label2', '', 580, 'body').font({ size: 20, align: 'center' }).cx().top(926)),
  {
    rows: { selectItem, item },
    pictures: { ...frames('item', 1, 2, dish), ...frames('skill', 1, 2, i => surface.card(CARD_HUES[i - 1])) },
  })
