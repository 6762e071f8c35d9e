import {
  box, btn, clubBadge, holder, img, list, medal, pageFoot, plainObject, rankHeader, rankPodium, rankRow, stagePoster, symbol,
  titlePlate, txt, view,
} from '#view'

const like = medal('thumb-up', 'paper', 'ruby', 68)
const members = plainObject('three-friends', 'sky', 30)
const rays = symbol.rays()

const rankItem = rankRow(
  txt('valueLabel', '', 'name', 140).font({ size: 24, color: '#e0761a' }).at(404, 48),
  btn('likeBtn', 90, 104,
    img('btn', like).as('like').cx().top(4),
    txt('likesLabel', '', 'name', 90).font({ size: 21 }).top(72),
  ).at(552, 12),
  box('club', 530, 110,
    clubBadge('emblem', 'flag', 96).at(2, 2),
    txt('nameLabel', '', 'name', 170).font({ size: 23 }).at(102, 38),
    txt('countLabel', '', 'name', 110).font({ size: 23 }).at(410, 38),
  ).at(132, 10).through().hide())

const podiumValues = () => [
  txt('valueLabel', '', 'gold', 186).font({ size: 20 }).cx().top(336),
  btn('likeBtn', 130, 46,
    img('btn', like, 38, 38).as('like').at(24, 4),
    txt('likesLabel', '', 'hud', 62, 'left').font({ size: 22 }).at(68, 8),
  ).cx().top(358),
  box('club', 220, 400,
    img('shine', rays, 260, 260).as('rays').at(-20, 60),
    clubBadge('emblem', 'flag', 170).at(25, 96),
    img('memberImg', members).as('members').at(58, 365),
    txt('countLabel', '', 'hud', 90, 'left').font({ size: 22 }).at(94, 365),
  ).through().hide(),
]

const header = <const Name extends string>(name: Name, ranked: string, last: string) =>
  box(name, 669, 30,
    rankHeader('label1', '排名', 83),
    rankHeader('label2', ranked, 268),
    rankHeader('label3', last, 597),
    rankHeader('label4', '战力', 474),
  ).at(25, 592)

export default view('rankTabView',
  box('', 720, 1280,
    img('stage', stagePoster(720, 600, 640, 'sky')),
    titlePlate('titleLabel', '排行榜'),
    rankPodium(podiumValues).top(58),
    img('', 'hollow', 720, 70).top(514),
    img('', 'frame_plain', 720, 630).top(566).pin({ top: 566, bottom: 84 }),
    header('header1', '玩家', '点赞'),
    header('header2', '公会', '成员').hide(),
    list('rankList', 669, 392).at(25, 626).pin({ top: 626, bottom: 262 }),
    holder('selfPos', 669, 130).at(25, 1032).follow('bottom'),
    box('noClub', 661, 124,
      img('', 'card_gold', 661, 124),
      txt('label', '你还没有加入公会', 'name', 600).mid(),
    ).at(29, 1034).follow('bottom').hide(),
    pageFoot().top(1166).follow('bottom'),
    box('likesLeft', 290, 48,
      img('', 'plate', 270, 42).at(20, 3),
      img('', like, 48, 48).as('like'),
      txt('label', '', 'hud', 230).font({ size: 23 }).at(52, 9),
    ).at(410, 1208).follow('bottom'),
  ).through(),
  { rows: { rankItem } })
