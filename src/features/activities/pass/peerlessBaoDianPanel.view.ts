import {
  box, btn, button, closeButton, img, infoButton, list, medal, passCell, passLevel, passRow, passTitles, plainObject, series,
  surface, tabRail, timePlate, txt, view,
} from '#view'

const EMBLEMS = [['cut-diamond', 'sky'], ['fairy-wand', 'pink'], ['cosmic-egg', 'gold'], ['crown', 'fire']] as const
const tabLeft = (i: number) => 16 + (i - 1) * 164

export default view('peerlessBaoDianPanel',
  box('', 680, 1130,
    img('jsbdpanelJSBDdaditu', 'toumingtuceng', 680, 1130),
    img('', 'photo_frame', 692, 1140).at(-6, -5),
    txt('slogan', '每天解锁一份绝世好礼', 'heading', 330, 'left').font({ size: 23 }).at(36, 174),
    txt('desc1', '', 'heading', 330, 'left').font({ size: 23 }).at(36, 174),
    timePlate('timeLabel', 308).at(24, 232),
    passLevel(400, plainObject('flower-pot', 'leaf', 52)).at(16, 10),
    btn('previewBtn', 96, 104,
      img('btn', medal('scroll-unfurled', 'paper', 'sky', 76)).as('preview').cx(),
      txt('label', '奖励总览', 'hud', 96).top(72),
    ).at(584, 222),
    box('btn', 680, 84,
      series(1, 4, i => [
        img(`btn${i}`, surface.tabBehind(), 156, 66).as('JSBDXZQK02').left(tabLeft(i)),
        img(`icon${i}`, plainObject(EMBLEMS[i - 1][0], EMBLEMS[i - 1][1], 44)).at(tabLeft(i) + 12, 14),
        txt(`btnLabel${i}`, '', 'heading', 92).font({ size: 26 }).at(tabLeft(i) + 56, 19),
      ]),
      tabRail(648).at(16, 62),
    ).top(338),
    passTitles(648).at(16, 420),
    list('itemList', 648, 510).cells({ gap: [0, 6] }).at(16, 472),
    button('btnLayer', 'yellow', '', 280, 'large').cx().top(988),
    box('offer', 330, 140,
      button('oneKeyBtnLayer', 'yellow', '', 330, 'large').top(8),
      img('JSBDHStishidi', 'plate', 280, 34).cx().top(105),
      txt('btnTipLabel', '', 'gold', 264).font({ size: 20 }).cx().top(108),
    ).at(330, 980),
    infoButton('tipsBtn').at(21, 17).hide(),
    closeButton().right(-12).top(-18),
  ).through(),
  {
    rows: { item: passRow(648, 115, ['zhanlingjinduyuandi01', 'zhanlingjinduyuandi02']), cell: passCell() },
    pictures: { JSBDXZQK01: surface.tabFront() },
  })
