import { button, defenceTeam, dialog, farmIcon, farmland, farmOutput, holder, img, txt, view } from '#view'

export default view('farmPvpInfoPanel',
  dialog('抢夺庄园', 640, 710, { bg: 'panelBg' },
    img('banner', farmland(560, 190, 90)).at(40, 64),
    img('', 'plate', 386, 170).at(204, 74),
    holder('headCell', 132).at(56, 92),
    txt('nameLabel', '', 'heading', 350, 'left').at(224, 82),
    txt('fightLabel', '', 'gold', 350, 'left').at(224, 126),
    txt('serverLabel', '', 'hud', 350, 'left').font({ size: 21 }).at(224, 166),
    txt('clubLabel', '', 'hud', 350, 'left').font({ size: 21 }).at(224, 200),
    img('', 'chip', 560, 48).at(40, 266),
    txt('outputTitle', '庄园产出', 'name').font({ size: 23 }).at(70, 275),
    farmOutput('name', [180, 0]).at(230, 274),
    defenceTeam(196).at(40, 326),
    farmIcon('energyIcon', 'energy', 40).at(356, 532),
    txt('costLabel', '', 'name', 170, 'left').font({ size: 22 }).at(400, 537),
    button('bianduianniu', 'blue', '编队', 210).at(70, 588).hide(),
    button('battleBtn', 'green', '挑战', 260, 'large').at(320, 576).hide()))
