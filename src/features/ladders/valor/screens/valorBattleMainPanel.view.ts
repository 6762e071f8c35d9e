import {
  box, button, captionedMedal, circle, foot, holder, INK, img, linear, list, medal, object, page, path, picture, pictureButton,
  rect, rich, strip, stroke, symbol, timePlate, titleInfo, txt, view,
} from '#view'

const arrow = (d: string, colours: string) => picture(32, 34, () => path(d, linear(colours), stroke(INK, 3)))
const up = arrow('M16 3 L29 18 H22 V31 H10 V18 H3Z', '#d4ff7a #3fae2a')
const down = arrow('M16 31 L29 16 H22 V3 H10 V16 H3Z', '#ff9a76 #d8301c')
const ledge = (w: number, colours: string) =>
  picture(w, 52, () =>
    path(`M14 30 H${w - 14} L${w - 36} 49 H36Z`, '#5a4034', stroke(INK, 2.5)) +
      rect(2, 2, w - 4, 32, 9, linear(colours), stroke(INK, 3)))
const ring = (w: number) => picture(w, 38, () => rect(2, 2, w - 4, 34, 17, linear('#5f7fe8 #27358f'), stroke('#ffe27a', 3)))
const crown = picture(76, 64, () => object('crown', 'gold', 6, 0, 64))
const plaque = picture(48, 48, () => circle(24, 24, 21, linear('#fff #ffe9bf'), stroke(INK, 3)))

const marks = (x: number, y: number) => [
  img('upImg', up).at(x, y),
  img('downImg', down).at(x, y),
]

const rankItem = box('', 136, 150,
  img('selfImg', 'glow', 190, 190).at(-27, -44),
  img('ledge', ledge(136, '#8a7060 #54402f')).top(88),
  holder('head', 86).cx().top(4),
  img('ring', ring(40)).at(4, -2),
  img('largeRing', ring(56)).at(-4, -2),
  txt('rankLabel', '', 'num', 50).font({ size: 20 }).at(-1, 3),
  txt('nameLabel', '', 'hud', 130).font({ size: 18 }).cx().top(94),
  marks(102, 52),
  img('selfTag', symbol.tag('我', 'green')).at(80, -8))

const topthreeItem = box('', 190, 220,
  img('selfImg', 'glow', 260, 260).at(-35, -24),
  img('ledge', ledge(190, '#e0452f #8f1d14')).as('carpet').top(164),
  holder('head', 120).cx().top(46),
  img('crown', crown).cx().top(-8),
  img('plaque', plaque).at(12, 38),
  txt('rankLabel', '', 'gold', 44).font({ size: 28 }).at(14, 43),
  txt('nameLabel', '', 'hud', 180).font({ size: 22 }).cx().top(167),
  marks(146, 126),
  img('selfTag', symbol.tag('我', 'green')).at(132, 42))

export default view('valorBattleMainPanel',
  page('英勇天梯', { paper: false, scene: 'resources/ui/outPic/xunhuantuceng.jpg', seam: 900 },
    list('ladder', 720, 830).top(216).allow('covered', 'the ladder scrolls under the bars'),
    box('topBar', 720, 124,
      img('bg', 'card_white', 736, 124).left(-8),
      box('standing', 720, 124,
        img('badge', 'toumingtuceng', 112, 112).at(10, 4),
        rich('duanLabel', '', 190, 'name', 40).font({ size: 32 }).at(128, 14),
        timePlate('phaseLabel', 330).at(376, 14),
        rich('tipLabel', '', 570, 'name', 30).font({ size: 22 }).at(128, 72)),
      txt('closedLabel', '今日的排名正在结算', 'name', 720).font({ size: 30 }).top(40).hide(),
    ).top(100),
    box('resultLayer', 480, 330,
      img('bg', 'plate', 480, 330),
      img('hourglass', medal('hourglass', 'gold', 'night', 170)).cx().top(24),
      txt('titleLabel', '', 'heading', 440).cx().top(208),
      txt('timeLabel', '', 'gold', 440).font({ size: 36 }).cx().top(258),
    ).at(120, 440).hide(),
    box('awardBar', 720, 126,
      img('bg', 'card_gold', 736, 130).left(-8),
      txt('label', '按当前排名可获得', 'name').font({ size: 24 }).at(160, 46),
      strip('itemList', 340, 106).cells({ zoom: 0.72 }).at(372, 11),
    ).top(1042),
    titleInfo('ruleBtn', '英勇天梯'),
    box('ticketBar', 172, 44,
      img('bg', 'plate', 160, 40).at(8, 2),
      img('icon', 'toumingtuceng', 48, 48).at(-4, -2),
      txt('label', '', 'num', 80).at(46, 7),
      pictureButton('addBtn', 'plus', 40, 40).at(128, 2),
    ).at(530, 20),
    foot(
      button('lineUpBtn', 'blue', '编队', 130).left(122),
      pictureButton('kingBtn', captionedMedal('雕像', 'stone-bust', 'bone', 'violet', 104)).at(270, 4),
      pictureButton('awardBtn', captionedMedal('奖励', 'present', 'gold', 'ruby', 104)).at(380, 4),
      pictureButton('logBtn', captionedMedal('战报', 'scroll-unfurled', 'paper', 'teal', 104)).at(490, 4),
      pictureButton('rankBtn', captionedMedal('排行', 'podium-winner', 'gold', 'sky', 104)).at(600, 4))),
  { rows: { rankItem, topthreeItem } })
