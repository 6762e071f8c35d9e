import {
  box, btn, button, fullHeight, img, infoButton, list, listGround, medal, money, passCell, passLevel, passRow, passTitles,
  pictureButton, plainObject, timePlate, txt, view,
} from '#view'

const COLOURS = ['ruby', 'night', 'leaf', 'violet', 'teal', 'copper', 'pink', 'sky', 'wood'] as const

export default view('progressRewardsPanel',
  fullHeight(box('', 720, 1280,
    img('bg', 'toumingtuceng', 720, 944).at(0, 336),
    img('banner', 'toumingtuceng', 720, 340),
    money('copperPos').at(20, 14),
    money('goldPos').at(204, 14),
    infoButton('tipsBtn').at(655, 13),
    txt('descLabel', '达成目标，领取丰厚奖励', 'heading', 360, 'left').font({ size: 23 }).at(36, 178),
    box('time', 230, 44, timePlate('timeLabel')).at(32, 240),
    btn('previewBtn', 96, 104,
      img('btn', medal('scroll-unfurled', 'paper', 'sky', 76)).as('preview').cx(),
      txt('label', '奖励总览', 'hud', 96).top(72),
    ).at(274, 220),
    passLevel(688, plainObject('compass', 'gold', 52)).at(16, 354),
    box('expLayer', 688, 56,
      img('', 'plate', 688, 56),
      txt('expLabel', '', 'gold', 290, 'left').font({ size: 28 }).at(24, 9),
      txt('descLabel', '', 'num', 350, 'right').at(316, 13),
    ).at(16, 354),
    passTitles(688).at(16, 420),
    list('itemList', 688, 568).cells({ gap: [0, 6] }).at(16, 472),
    button('qianWangBtn', 'yellow', '前往', 200).at(80, 1060),
    button('buyBtn', 'yellow', '', 320, 'large').at(320, 1050),
    box('floor', 720, 114, img('', 'foot', 720, 274), pictureButton('closeBtn', 'back', 84, 80).at(20, 26)).top(1166))),
  {
    rows: { item: passRow(688, 118, ['zhanlingjinduyuandi', 'zhanlingjinduyuandianliang']), cell: passCell() },
    pictures: {
      ...Object.fromEntries(COLOURS.map(colour => [`ground_${colour}`, listGround(colour)])),
      maoxianxunzhang: plainObject('ribbon-medal', 'gold', 52),
      tianyubaodianXTB: plainObject('floating-crystal', 'sky', 52),
      zhuangyuanbaodianXTB: plainObject('wheat', 'gold', 52),
    },
  })
