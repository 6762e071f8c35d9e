import {
  box, btn, captionedMedal, chest, clubBadge, farmFilter, farmImage, farmOutput, farmPurse, foot, img, list, page, picture,
  pictureButton, plainObject, rect, rich, series, silhouette, stroke, symbol, timePlate, titleInfo, txt, view,
} from '#view'

const ownFlag = () => box('selfFlag', 84, 100,
  img('flag', plainObject('flying-flag', 'ruby', 76)).at(6, 0),
  txt('label', '我的', 'gold', 84).font({ size: 22 }).top(68))
const holder = (w: number) => [
  img('noHolder', silhouette('flying-flag', 36)).at(14, 10),
  box('clubFlag', 44, 48, clubBadge('huizhang', 'tubiao', 44)).at(10, 4),
  txt('clubLabel', '', 'name', w, 'left').font({ size: 21 }).at(58, 13),
]

const itemView = box('', 340, 306,
  img('board', 'card_paper', 332, 104).at(4, 198),
  farmImage('farmImg', 300).at(20, -6),
  box('', 332, 104,
    holder(150),
    txt('countLabel', '', 'good', 112, 'right').font({ size: 20 }).at(206, 15),
    farmOutput('name', [158, 0]).at(12, 56),
  ).at(4, 200),
  ownFlag().at(250, 10))

const itemView2 = box('', 690, 330,
  img('board', 'card_gold', 250, 200).at(436, 96),
  farmImage('farmImg', 440, 3),
  box('', 250, 200,
    holder(180),
    img('', 'ruler', 220, 4).at(15, 58),
    farmOutput('name', [0, 40]).at(20, 70),
    txt('countLabel', '', 'good', 200, 'left').at(22, 152),
  ).at(436, 100),
  ownFlag().at(360, 0))

const glowFrame = (colour: string) => picture(198, 66, () => rect(3, 3, 192, 60, 22, 'none', stroke(colour, 5)))
const FOOT = [
  ['shopBtn', '商店', 'shop', 'gold', 'leaf'],
  ['achieveBtn', '成就', 'laurels-trophy', 'gold', 'violet'],
  ['awardBtn', '奖励', 'present', 'gold', 'ruby'],
  ['logBtn', '战报', 'scroll-unfurled', 'paper', 'teal'],
  ['listBtn', '列表', 'treasure-map', 'paper', 'fire'],
  ['rankBtn', '排行', 'podium-winner', 'gold', 'sky'],
] as const

export default view('farmMainPanel',
  page('庄园争夺', { paper: false, scene: 'resources/ui/outPic/farmland.jpg', seam: 1000 },
    titleInfo('ruleBtn', '庄园争夺'),
    farmPurse('score', 'score').at(334, 18),
    farmPurse('coin', 'coin').at(526, 18),
    timePlate('timeLabel', 310).at(14, 116),
    box('best', 310, 84,
      img('bg', 'plate', 310, 84),
      txt('titleLabel', '', 'gold', 200, 'left').font({ size: 21 }).at(88, 7),
      txt('clubLabel', '', 'hud', 210, 'left').font({ size: 24 }).at(88, 40),
      box('clubFlag', 64, 70, clubBadge('huizhang', 'tubiao', 64)).at(14, 8),
    ).at(14, 166),
    box('noBest', 310, 84,
      img('bg', 'plate', 310, 84),
      img('crown', plainObject('laurel-crown', 'steel', 60)).at(16, 12),
      txt('clubLabel', '', 'hud', 210, 'left').font({ size: 24 }).at(88, 25),
    ).at(14, 166).hide(),
    pictureButton('activityBtn', captionedMedal('活动', 'party-popper', 'gold', 'pink', 104)).at(374, 130),
    farmPurse('energy', 'energy').at(526, 116),
    txt('recoverLabel', '', 'hud', 180).at(526, 166),
    img('', 'plate_plain', 700, 130).at(10, 278),
    series(1, 4, n => btn(`tab${n}`, 164, 62,
      img('btn', 'plate', 164, 62),
      rich('label', '', 164, 'heading', 34).font({ size: 26, align: 'center' }).top(10),
    ).at(n * 170 - 147, 288)),
    img('tabMark', 'jindutiaoxuanzhong', 176, 74).at(17, 282),
    img('selfMark', symbol.tag('我的', 'red')).at(23, 262),
    farmFilter('clubFilter', 'hud').at(110, 356),
    farmFilter('emptyFilter', 'hud').at(400, 356),
    list('farmList', 690, 620).cells({ cols: 2, gap: [10, 10] }).at(15, 414),
    box('emptyNote', 440, 60, img('bg', 'plate', 440, 60), txt('label', '', 'hud', 420).font({ size: 26 }).mid()).cx().top(680),
    img('', 'float_plate', 720, 96).top(1068),
    img('chest', picture(124, 124, () => chest(0, 0, 124, { open: true }))).at(128, 1042),
    box('afk', 186, 54,
      btn('btn', 186, 54,
        img('btn', 'btn_yellow_s', 186, 54),
        img('frame1', glowFrame('#7cd6ff')).at(-6, -7),
        img('frame2', glowFrame('#ff6a4a')).at(-6, -7),
        txt('label', '', 'num', 170).font({ size: 25 }).cx().top(7)),
    ).zoom(1.35).at(256, 1082),
    pictureButton('jumpBtn', captionedMedal('我的', 'flying-flag', 'ruby', 'paper', 96)).at(606, 1066),
    foot(FOOT.map(([name, caption, glyph, of, disc], i) =>
      pictureButton(name, captionedMedal(caption, glyph, of, disc, 98)).at(118 + i * 99, 8)))),
  { rows: { itemView, itemView2 } })
