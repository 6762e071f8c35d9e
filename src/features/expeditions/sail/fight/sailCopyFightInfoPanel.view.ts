import {
  button, captionedMedal, dialog, holder, img, pictureButton, poster, reserveRow, row, series, starConditions, txt, view, word,
} from '#view'

const flagship = poster(560, 190, ['#9adcff', '#2f6fc8', '#141f5a'], () => '')

export default view('sailCopyFightInfoPanel',
  dialog('', 640, 880, {},
    img('flagship', flagship).at(40, 64),
    txt('enemyTitle', '海盗阵容', 'heading', 200, 'left').font({ size: 26 }).at(58, 80),
    txt('enemyFightLabel', '', 'gold', 330, 'right').at(252, 82),
    row('', 12, series(0, 4, i => holder(`enCell${i}`, 95))).cx().top(138),
    img('versus', word('VS', 48, 'red')).cx().top(236),
    img('', 'hollow', 560, 228).at(40, 296),
    txt('myFightLabel', '', 'name', 420, 'left').font({ size: 24 }).at(58, 312),
    row('', 12, series(0, 4, i => holder(`cell${i}`, 95))).cx().top(358),
    reserveRow().at(58, 464),
    button('bianduianniu', 'blue', '调整阵容', 150, 'small').at(434, 462),
    img('', 'card_white', 560, 176).at(40, 540),
    starConditions(360, '#3f9a22', '#a0703f').at(62, 560),
    holder('shoutong', 102).at(472, 558),
    txt('awardLabel', '首胜奖励', 'small', 120).at(463, 668),
    pictureButton('tongguanzhenrong', captionedMedal('通关阵容', 'scroll-unfurled', 'paper', 'sky', 108)).at(40, 730),
    button('groupBtn', 'blue', '按条件布阵', 190).at(158, 756),
    button('fightBtn', 'green', '', 240, 'large').at(360, 744)))
