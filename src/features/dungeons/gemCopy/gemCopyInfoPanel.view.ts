import { box, button, dialog, gemCaveView, holder, img, items, medalButton, row, section, strip, txt, view } from '#view'

export default view('gemCopyInfoPanel',
  dialog('秘境首领', 640, 1010, { bg: 'panelBg' },
    img('', gemCaveView(560, 470)).as('cave').at(40, 64),
    img('', 'photo_frame', 568, 478).at(36, 60),
    box('bossPos', 200, 300).at(220, 184),
    img('', 'float_plate', 400, 44).at(120, 486),
    txt('fightLabel', '', 'gold', 340).font({ size: 27 }).at(150, 489).sample('战力：2000万'),
    img('', 'hollow', 560, 152).at(40, 548),
    row('', 14, ([3, 2, 4, 1, 5] as const).map(n => holder(`monsterPos${n}`, 95, 124))).cx().top(562),
    section('', '挑战奖励').cx().top(712),
    strip('awardPos', 540, 88, items([{ icon: 'key', quality: 4 }], { gap: [3, 0], zoom: 0.6 })).cx().top(760),
    medalButton('bianduianniu', '布阵', ['three-friends', 'gold', 'sky']).at(52, 868),
    button('battleBtn', 'green', '挑战', 280, 'large').cx().top(872)))
