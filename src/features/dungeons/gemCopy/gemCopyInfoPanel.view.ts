import { box, button, dialog, gemCaveView, holder, img, medalButton, row, section, strip, txt, view } from '#view'

export default view('gemCopyInfoPanel',
  dialog('秘境首领', 640, 1050, { bg: 'panelBg' },
    img('', gemCaveView(560, 510)).as('cave').at(40, 64),
    img('', 'photo_frame', 568, 518).at(36, 60),
    box('bossPos', 200, 300).at(220, 224),
    img('', 'float_plate', 400, 44).at(120, 526),
    txt('fightLabel', '', 'gold', 340).font({ size: 27 }).at(150, 529),
    img('', 'hollow', 560, 152).at(40, 588),
    row('', 14, ([3, 2, 4, 1, 5] as const).map(n => holder(`monsterPos${n}`, 95, 124))).cx().top(602),
    section('', '挑战奖励').cx().top(752),
    strip('awardPos', 540, 88).cells({ gap: [3, 0], zoom: 0.6 }).cx().top(800),
    medalButton('bianduianniu', '布阵', ['three-friends', 'gold', 'sky']).at(52, 908),
    button('battleBtn', 'green', '挑战', 280, 'large').cx().top(912)))
