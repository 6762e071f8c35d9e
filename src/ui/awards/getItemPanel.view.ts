import {
  box, button, chest, closeHint, img, list, money, picture, resultBand, rich, series, symbol, titleRibbon, txt, view,
} from '#view'

/** One obtained thing; also the cell of award previews. */
const getItem = box('', 171, 193,
  box('cell', 146, 146).at(12, 0),
  img('nameBg', 'level_plate', 167, 32).at(2, 154),
  txt('name', '', 'num', 163).font({ size: 21 }).at(4, 155),
  img('xinjiaobiao', symbol.tag('新', 'red')).at(4, -4).hide(),
  img('yizhuanhuajiaobiao', symbol.tag('已转化', 'blue')).at(4, -4).hide(),
  box('beilv', 60, 34,
    series(1, 4, i => img(`${i}bei`, symbol.tag(`${i + 1}倍`, 'yellow')).hide()),
  ).at(106, -4))

export default view('getItemPanel',
  box('', 720, 1280,
    box('title', 720, 350,
      img('', 'rays', 720, 720).at(0, -150),
      img('', 'glow', 420, 420).at(150, 0),
      img('', picture(220, 220, () => chest(0, 0, 220, { open: true }))).as('chest').at(250, 52),
      // The game makes it as high as the awards need.
      img('ground', resultBand('won'), 720, 706).at(0, 322),
      img('gongxihuode', titleRibbon('恭喜获得')).at(110, 250),
      img('jiangliyulan', titleRibbon('奖励预览')).at(110, 250).hide(),
      img('saodanghuode', titleRibbon('扫荡获得')).at(110, 250).hide(),
    ).top(30),
    box('topLayer', 720, 60,
      money('moneyItem1').right(20).top(12),
      money('moneyItem2').right(210).top(12),
    ).hide(),
    list('itemList', 567, 638).at(76, 392),
    box('advancePrisonLayer', 720, 150,
      rich('label2', '', 640, 'hud', 30).font({ align: 'center' }).cx(),
      txt('beforeId', '', 'gold', 120).at(200, 70),
      img('', 'arrow', 42, 57).at(339, 62).flip(),
      txt('curId', '', 'gold', 120).at(400, 70),
    ).top(1060).hide(),
    txt('descLabel', '', 'hud', 400).font({ size: 22 }).cx().top(1230).hide(),
    // The game places it below the awards.
    closeHint(1072).hide(),
    // Higher on the screen than the button that closes a new hero. The player taps that again and again, and must not draw by it.
    box('btnLayer', 556, 90,
      button('btn1', 'green', '再开1次', 264).at(-14, 18),
      button('btn2', 'yellow', '再开10次', 264).at(300, 18),
    ).at(82, 1050)),
  { rows: { getItem } })
