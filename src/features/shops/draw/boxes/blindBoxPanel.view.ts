import {
  adButton, bar, box, boxPicture, btn, darkCover, img, pictureButton, plainObject, rich, series, silhouette, skipBox, tabPage,
  titleInfo, toyStage, txt, view,
} from '#view'

const score = plainObject('round-star', 'gold', 60)

const openButton = <const Name extends string>(name: Name, skin: 'btn_green_l' | 'btn_yellow_l', out: string) =>
  btn(name, 270, 92,
    img('btn', skin, 270, 92),
    rich('label', '', 250, 'heading', 44).font({ size: 34, color: '#fffef4', out, align: 'center' }).at(10, 20))

/** The place of a kind without boxes, in its colour. */
const NO_BOX = ['#a5794f', '#5c8fca', '#8e6cc4', '#c39a3e', '#c0605e'] as const

const kind = <const I extends number>(i: I) =>
  btn(`kind${i}`, 124, 136,
    img('btn', 'plate', 124, 136),
    img('', silhouette('present', 80, NO_BOX[i])).as(`noBox${i}`).at(22, 14),
    img('pic', boxPicture(i, 104)).as(`manghebaoxiang0${i + 1}`).at(10, 0),
    txt('countLabel', '', 'num', 110).font({ size: 24 }).at(7, 100),
  ).left(26 + i * 136)

export default view('blindBoxPanel',
  tabPage('盲盒', { paper: false, scene: 'resources/ui/blindBoxPanel/blindBoxPanel-stage.jpg' },
    titleInfo('ruleBtn', '盲盒'),
    skipBox().at(530, 22),
    adButton().at(252, 18),
    box('score', 720, 120,
      img('', 'plate', 696, 108).at(12, 4),
      rich('scoreLabel', '', 500, 'hud', 30).font({ size: 23, align: 'center' }).at(96, 14),
      img('', 'bar', 533, 34).at(78, 54),
      bar('bar', 'fill_yellow', 525, 26).at(82, 57),
      box('glow', 525, 30).at(82, 56),
      bar('flash', 'toumingtuceng', 525, 60).at(82, 41),
      txt('barLabel', '', 'num', 300).at(194, 56),
      img('icon', score).as('score').at(27, 39),
      pictureButton('awardBtn', 'toumingtuceng', 96, 96).at(608, 6),
    ).top(112).through(),
    box('stage', 720, 560,
      img('', 'float_plate', 340, 54).cx().top(0),
      txt('nameLabel', '', 'heading', 320).font({ size: 34 }).cx().top(4),
      pictureButton('leftBtn', 'arrow', 60, 82).at(70, 250),
      pictureButton('rightBtn', 'arrow', 60, 82).at(590, 250).flip(),
    ).top(246).follow('middle').through(),
    box('controls', 720, 340,
      rich('descLabel', '', 680, 'hud').font({ size: 24, align: 'center' }).cx().top(8),
      box('kinds', 720, 136, img('frame', 'jindutiaoxuanzhong', 136, 148).at(20, -6), series(0, 4, kind)).top(60),
      openButton('oneBtn', 'btn_green_l', '#2b5322').at(60, 222),
      openButton('manyBtn', 'btn_yellow_l', '#8a4410').at(390, 222),
    ).top(800).follow('bottom').through(),
    darkCover('cover').follow('middle').hide(),
    box('modelArea', 0, 0,
      box('rolePos', 0, 0),
      img('trail', score).as('score').hide(),
      img('flyer', score).as('score').hide(),
      img('source', score).as('score').at(162, 50).hide(),
    ).at(168, 500).follow('middle').through()),
  { loose: { 'stage.jpg': toyStage() } })
