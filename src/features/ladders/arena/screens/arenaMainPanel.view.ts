import {
  box, btn, bubble, button, captionedMedal, checkBox, foot, group, holder, img, list, money, page, photo, picture, pictureButton,
  plainObject, rankMedals, rankPlate, rich, timePlate, titleInfo, txt, view,
} from '#view'

const laurel = plainObject('laurels-trophy', 'gold', 40)
const rivals = picture(720, 290, () =>
  photo(20114, 'full', -10, 0, 330, 290) + group('translate(730 0) scale(-1 1)', photo(20121, 'full', 0, 0, 330, 290)))

const itemView = box('', 680, 136,
  img('bg', 'card_white', 680, 132),
  rankPlate('rankLabel').at(6, 28),
  holder('headPos', 100).at(108, 16),
  holder('titlePos', 0).at(294, 26),
  txt('nameLabel', '', 'name', 270, 'left').font({ size: 25 }).at(226, 46),
  img('scoreIcon', laurel, 30, 30).as('laurel').at(224, 86),
  txt('scoreLabel', '', 'body', 70, 'left').font({ bold: true }).at(258, 87),
  rich('fightLabel', '', 176, 'name', 30).font({ size: 22 }).at(326, 87),
  button('fightBtn', 'green', '挑战', 164).right(18).cy())

export default view('arenaMainPanel',
  page('决斗场', { paper: false, scene: 'resources/ui/outPic/arena.jpg', fixedScene: true, seam: 1000 },
    img('rivals', rivals).top(196),
    img('bubble1', bubble(250, 84, 'left')).at(20, 120),
    rich('talkLabel1', '', 216, 'name', 30).font({ size: 21 }).at(38, 137),
    img('bubble2', bubble(250, 84)).at(450, 120),
    rich('talkLabel2', '', 216, 'name', 30).font({ size: 21 }).at(468, 137),
    timePlate('seasonLabel', 310).cx().top(198),
    img('paper', 'resources/ui/outPic/baisebanjieditu.jpg', 720, 640).top(530),
    img('standing', 'head', 720, 80).top(474),
    txt('rankLabel', '', 'gold', 230).font({ size: 27 }).at(10, 484),
    btn('scoreBtn', 170, 48,
      img('btn', 'plate', 170, 44).top(2),
      img('icon', laurel).as('laurel').at(10, 4),
      txt('scoreLabel', '', 'num', 110).font({ size: 26 }).at(52, 6),
    ).at(250, 478),
    txt('fightLabel', '', 'num', 270).font({ size: 25 }).at(436, 486),
    list('opponentList', 680, 520).cells({ gap: [10, 10] }).at(20, 560),
    box('infoLayer', 720, 80,
      img('bg', 'hollow', 690, 72).at(15, 4),
      txt('freeTitle', '免费次数：', 'name').font({ size: 23 }).at(34, 24),
      txt('freeLabel', '', 'good', 80, 'left').font({ size: 24 }).at(150, 23),
      checkBox('skipBox', 'check_box', 44, 46).at(270, 17),
      img('skipTick', 'icon_gou', 44, 40).at(274, 16),
      txt('skipLabel', '跳过战斗', 'name').font({ size: 23 }).at(322, 24),
      button('refreshBtn', 'blue', '换一批', 170, 'small').right(30).top(13),
    ).top(1084),
    titleInfo('ruleBtn', '决斗场'),
    money('ticketPos').at(530, 20),
    foot(
      button('lineUpBtn', 'blue', '编队', 130).left(122),
      pictureButton('passBtn', captionedMedal('宝典', 'spell-book', 'paper', 'violet', 104)).at(270, 4),
      pictureButton('awardBtn', captionedMedal('奖励', 'present', 'gold', 'ruby', 104)).at(380, 4),
      pictureButton('logBtn', captionedMedal('战报', 'scroll-unfurled', 'paper', 'teal', 104)).at(490, 4),
      pictureButton('rankBtn', captionedMedal('排行', 'podium-winner', 'gold', 'sky', 104)).at(600, 4))),
  { rows: { itemView }, pictures: rankMedals() })
