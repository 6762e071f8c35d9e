import {
  box, catParlour, holder, img, money, prizeCell, series, skipBox, tabPage, ticketButton, timePlate, titleInfo, view, word,
} from '#view'

const ZOOM = 1.45
/** Positions of the prizes in an arch around the cat, from the lower left to the lower right. */
const PLACES = [[22, 400], [22, 254], [58, 108], [212, 0], [384, 0], [538, 108], [574, 254], [574, 400]]

export default view('douDouCatTabView',
  tabPage('逗逗猫', { paper: false, scene: 'resources/ui/douDouCatTabView/douDouCatTabView-parlour.jpg' },
    money('wandMoney').at(340, 20),
    money('goldMoney').at(530, 20),
    titleInfo('ruleBtn', '逗逗猫'),
    box('aniPos', 0, 0).zoom(ZOOM).at(360 - 213 * ZOOM, 796 - 241 * ZOOM).follow('middle'),
    box('poster', 720, 160,
      img('slogan', word('喵喵送好礼', 68, 'gold')).cx(),
      timePlate('timeLabel').cx().top(100),
    ).top(108).follow('middle').through(),
    box('prizes', 720, 540,
      series(0, 7, i => holder(`item${i}`, 124, 130).at(PLACES[i][0], PLACES[i][1])),
    ).top(274).follow('middle').through(),
    skipBox().cx(14).top(932).follow('bottom'),
    ticketButton('oneBtn', 'green', '逗猫1次', 'items/catWand', '1').at(45, 990).follow('bottom'),
    ticketButton('manyBtn', 'yellow', '', 'items/catWand', '').at(405, 990).follow('bottom')),
  { rows: { item: prizeCell('pink') }, loose: { 'parlour.jpg': catParlour() } })
