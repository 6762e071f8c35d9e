import {
  adButton, barn, box, captionedMedal, circle, darkCover, INK, img, money, nestedEgg, object, page, picture, pictureButton,
  radial, ringGauge, skipBox, ticketButton, txt, view,
} from '#view'

const core = picture(80, 80, () =>
  circle(40, 40, 39, INK) + circle(40, 40, 36, radial('#7cd6ff #1b58ad')) + object('cosmic-egg', 'pink', 11, 10, 58, { ink: 2 }))

export default view('eggHousePanel',
  page('孵蛋小屋', { paper: false, scene: 'resources/ui/eggHousePanel/eggHousePanel-barn.jpg' },
    money('silverMoney').at(340, 20),
    money('goldEggMoney').at(530, 20),
    money('goldMoney').at(530, 124),
    pictureButton('tipBtn', captionedMedal('概率', 'cosmic-egg', 'gold', 'teal', 96)).at(18, 120),
    box('nests', 720, 560,
      img('silverEgg', nestedEgg('steel', 'sky')).at(20, 170),
      img('goldEgg', nestedEgg('gold', 'ruby')).at(380, 170),
      ringGauge('ringBtn', '幸运值', core, '#7a4220').zoom(1.3).at(269, 20),
    ).top(340).follow('middle').through(),
    box('controls', 720, 250,
      img('', 'float_plate', 300, 38).at(30, 0),
      txt('timeLabel', '', 'good', 280).font({ size: 24, color: '#b9ff6a', out: '#174a12', ow: 4 }).at(40, 3),
      img('', 'float_plate', 300, 38).at(390, 0),
      txt('', '有机会获得神话神器', 'gold', 280).font({ ow: 4 }).at(400, 3),
      ticketButton('silverBtn', 'green', '', 'items/egg', 'x1').at(45, 48),
      ticketButton('goldBtn', 'yellow', '', 'items/eggGold', 'x1').at(405, 48),
      txt('tipLabel', '', 'hud', 680).font({ size: 22 }).cx().top(204),
    ).top(906).follow('bottom').through(),
    adButton().at(200, 1200),
    skipBox().at(520, 1204),
    box('dim', 720, 1280,
      darkCover('cover'),
      box('eggPos', 720, 1280),
      img('light', 'rays', 680, 680).at(20, 200).hide(),
      box('framePos', 720, 1280).at(-50, 200),
    ).follow('middle').hide()),
  { loose: { 'barn.jpg': barn() } })
