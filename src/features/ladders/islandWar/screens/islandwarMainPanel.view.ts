import {
  box, btn, bubble, button, captionedMedal, frames, GOLD, holder, INK, img, islet, linear, list, money, page, picture,
  pictureButton, rankMedal, rect, series, stroke, symbol, tierIsland, timePlate, titleInfo, txt, view,
} from '#view'

const cardPower = (w: number, align?: 'left') => txt('fightLabel', '', 'name', w, align).font({ size: 21, color: '#c2560e' })
const selfTag = () => img('selfTag', symbol.tag('我', 'green')).hide()
/** Looks like the page's head above it, but with a thinner border, since the map starts directly below. */
const banner = picture(720, 182, () =>
  rect(0, 0, 720, 170, 0, linear('#4a63d8 #3346b4')) +
  rect(-4, 166, 728, 13, 0, linear(GOLD.join(' ')), stroke(INK, 3)))
const centred = { centerX: 0, centerY: 0 }

const oneStageTab = box('', 720, 1280,
  img('tierImg', tierIsland(1)).as('lingkong1').at(80, 262),
  img('ribbon', 'ribbon', 420, 88).cx().top(764),
  txt('duanLabel', '', 'title', 280).font({ size: 36, out: '#3a2e29', ow: 5 }).cx().top(777),
  txt('playerLabel', '', 'heading', 420).font({ size: 24, out: '#88450f' }).cx().top(852),
  img('guideIsland', islet(210)).at(117, 1054),
  holder('figurePos', 0),
  box('scoreLayer', 360, 96,
    img('bubble', bubble(360, 96, 'left')).as('scoreBubble'),
    txt('scoreLabel', '', 'name', 330).font({ size: 24 }).cx().top(22),
  ).at(290, 906),
).pin(centred).through()

const twoStageItem = box('', 230, 510,
  img('stand', islet(190, GOLD)).top(262).cx(),
  // Scaled down so that the widest wings of the outer cards fit on the screen.
  holder('moxing', 120, 240).zoom(0.66).at(75, 140),
  img('plate', 'card_blue', 220, 112).at(5, 332),
  img('rankImg', 'toumingtuceng', 36, 36).at(68, 338),
  txt('rankLabel', '', 'num', 70, 'left').font({ size: 26 }).at(110, 338),
  txt('nameLabel', '', 'name', 204).font({ size: 22 }).cx().top(374),
  cardPower(204).cx().top(405),
  selfTag().at(166, 324),
  button('btn', 'green', '挑战', 150, 'small').cx().top(446)).through()

const twoStageTab = box('', 720, 1280,
  holder('item0', 230, 510).at(70, 780),
  holder('item2', 230, 510).at(420, 780),
  holder('item1', 230, 510).at(245, 336),
).pin({ centerX: 0, centerY: -120 }).through()

const fourStageTab = box('', 720, 1280,
  img('rays', 'rays', 560, 560).at(80, 130),
  holder('pos2', 230, 510).at(70, 646),
  holder('pos3', 230, 510).at(420, 660),
  holder('pos0', 230, 510).at(245, 216),
).pin(centred).through()

const fourStageItem = box('', 330, 270,
  img('island', islet(290)).at(20, 106),
  img('card', 'card_white', 310, 116).at(10, 22),
  holder('head', 92).at(20, 32),
  img('rankImg', 'toumingtuceng', 34, 34).at(120, 30),
  txt('rankLabel', '', 'gold', 70, 'left').font({ size: 26 }).at(158, 29),
  txt('nameLabel', '', 'name', 190, 'left').font({ size: 22 }).at(120, 66),
  cardPower(190, 'left').at(120, 97),
  selfTag().at(256, 12),
  button('btn', 'green', '挑战', 150, 'small').cx().top(140)).through()

const threeStageTab = box('', 720, 1280,
  list('content', 720, 1036).pin({ top: 140, bottom: 104 }).top(140)
    .allow('covered', 'the map scrolls under the bars').allow('overlap', 'the map scrolls under the bars'),
).pin({ centerX: 0, top: 0, bottom: 0 }).through()

const medalButton = <const Name extends string>(name: Name, ...look: Parameters<typeof captionedMedal>) =>
  pictureButton(name, captionedMedal(...look))

export default view('islandwarMainPanel',
  page('浮岛争霸', { paper: false, scene: 'resources/ui/outPic/islandwarPanelBg.jpg' },
    titleInfo('ruleBtn', '浮岛争霸'),
    money('ticketPos').at(530, 20),
    box('topLayer', 720, 160,
      img('bg', banner).top(-16),
      img('ownBg', 'plate', 330, 88).at(44, 10),
      holder('head', 100).at(10, 4),
      img('ownImg', 'toumingtuceng', 42, 42).at(118, 15),
      txt('ownLabel', '', 'num', 170, 'left').font({ size: 30, valign: 'middle' }).at(166, 16),
      txt('fightLabel', '', 'gold', 216, 'left').font({ size: 21, out: '#941500', ow: 3 }).at(118, 62),
      timePlate('timeLabel', 430).at(10, 110),
      txt('freeTimesLabel', '', 'num', 240, 'right').font({ size: 24 }).right(20).top(115),
      medalButton('activityBtn', '活动', 'present', 'gold', 'ruby', 104).at(390, 4),
      medalButton('duanBtn', '段位', 'rank-3', 'gold', 'violet', 104).at(498, 4),
      medalButton('seasonBtn', '赛季', 'trophy-cup', 'gold', 'sky', 104).at(606, 4),
    ).top(108).through(),
    box('downLayer', 720, 320,
      medalButton('dayAwardBtn', '宝箱', 'locked-chest', 'gold', 'fire', 104).at(122, 210),
      btn('btn', 264, 76,
        img('btn', 'btn_green', 216, 76).left(24),
        txt('label', '匹配对手', 'heading', 200).font({ color: '#fffef4', out: '#1f5c14' }).cx().top(14),
      ).at(228, 232),
      medalButton('logBtn', '战报', 'scroll-unfurled', 'paper', 'teal', 104).at(496, 210),
      medalButton('lineUpBtn', '编队', 'three-friends', 'bone', 'night', 104).at(606, 210),
      img('liaotianqipao', bubble(300, 96, 'left')).at(326, 130).hide(),
      txt('desLabel', '点这里，向前三名发起挑战！', 'name', 284).font({ size: 20 }).at(334, 154).hide(),
      box('boxLayer', 360, 190,
        img('bg', 'card_gold', 360, 190),
        txt('titleLabel', '今日剩余奖励', 'name').font({ size: 24 }).at(22, 14),
        txt('countLabel', '', 'name', 140, 'right').font({ size: 24 }).right(22).top(14),
        series(0, 2, i => [
          holder(`cellPos${i}`, 84).at(28 + i * 110, 54),
          txt(`label${i}`, '', 'good', 104).font({ size: 20 }).at(18 + i * 110, 142),
        ]),
      ).at(12, 14).through().hide().allow('overlap', 'the boxes open over the view').allow('covered', 'as above'),
    ).top(960).follow('bottom').through()),
  {
    rows: { oneStageTab, twoStageTab, threeStageTab, fourStageTab, twoStageItem, fourStageItem },
    pictures: { ...frames('lingkong', 2, 6, tierIsland), ...frames('rank', 1, 3, rankMedal) },
  })
