import {
  box, btn, button, cloudSea, holder, huntingGround, img, money, prizeCell, prizeStage, progress, series, tabPage, timePlate,
  titleInfo, txt, view, word,
} from '#view'

/** Ten places on a ring around the grand prize. */
const place = (i: number) =>
  [298 + 284 * Math.sin(((i + 0.5) * Math.PI) / 5), 262 - 268 * Math.cos(((i + 0.5) * Math.PI) / 5)] as const

const huntButton = <const Name extends string>(name: Name, hue: 'green' | 'yellow', out: string, label = '') =>
  btn(name, 280, 92,
    img('btn', `btn_${hue}_l`, 280, 92),
    img('icon', 'toumingtuceng', 130, 130).at(-23, -26),
    img('', 'level_plate', 48, 30).at(48, 54),
    txt('costLabel', '', 'num', 44).at(50, 54),
    txt('label', label, 'heading', 170).font({ size: 32, color: '#fffef4', out }).at(100, 21))

export default view('treasureLotteryPanel',
  tabPage('寻宝', { paper: false, scene: 'resources/ui/treasureLotteryPanel/treasureLotteryPanel-mount.jpg' },
    money('ticketMoney').at(340, 20),
    money('goldMoney').at(530, 20),
    titleInfo('ruleBtn', '寻宝'),
    box('poster', 720, 150,
      img('title', 'toumingtuceng', 324, 108).cx(),
      timePlate('timeLabel').cx().top(98),
    ).top(102).follow('middle').through(),
    box('ring', 720, 660,
      img('middle', prizeStage('ruby', 'feathered-wing')).as('middle3').at(180, 120),
      img('caption', word('心愿大奖', 40, 'red')).cx().top(160),
      holder('prizePos', 146).cx().top(222),
      img('', 'float_plate', 320, 40).cx().top(444),
      txt('prizeLabel', '', 'gold', 280).font({ color: '#ffff54', out: '#754800', ow: 2 }).cx().top(448),
      button('replaceBtn', 'blue', '更换', 130, 'small').cx().top(376),
      series(0, 9, i => holder(`item${i}`, 124, 130).at(...place(i))),
    ).top(252).follow('middle').through(),
    box('luck', 640, 56,
      img('', 'plate', 640, 56),
      txt('', '幸运值', 'gold').at(40, 12),
      progress('bar', 'barLabel', 468).at(136, 13),
    ).cx().top(916).follow('bottom'),
    box('tickets', 200, 48,
      img('', 'float_plate', 200, 40).top(4),
      img('icon', 'toumingtuceng', 54, 54).at(40, -3),
      txt('countLabel', '', 'num', 90, 'left').font({ size: 26 }).at(102, 7),
    ).cx().top(982).follow('bottom'),
    huntButton('oneBtn', 'green', '#2b5322', '寻宝1次').at(50, 1040).follow('bottom'),
    huntButton('manyBtn', 'yellow', '#8a4410').at(400, 1040).follow('bottom')),
  {
    rows: { item: prizeCell('night') },
    pictures: { middle1: prizeStage('teal', 'fairy-wings') },
    loose: { 'mount.jpg': huntingGround('autumn'), 'wing.jpg': cloudSea(), 'elf.jpg': huntingGround('night') },
  })
