import { box, clubBadge, farmIcon, holder, img, list, rankMedals, rankPlate, section, silhouette, txt, view } from '#view'

const entry = () => [
  rankPlate('rankLabel', 58).at(6, 22),
  holder('headCell', 92).at(108, 16),
  box('clubFlag', 88, 95, clubBadge('huizhang', 'tubiao', 88)).at(110, 16),
  txt('nameLabel', '', 'name', 220, 'left').font({ size: 24 }).at(214, 12),
  txt('fightLabel', '', 'body', 220, 'left').font({ size: 21, color: '#e0761a', bold: true }).at(214, 48),
  txt('serverLabel', '', 'small', 220, 'left').at(214, 82),
  farmIcon('icon', 'score', 46).at(470, 18),
  txt('scoreLabel', '', 'name', 120).font({ size: 24 }).at(433, 68),
]

const itemView = box('', 564, 125, img('bg', 'card_white', 564, 125), entry())

export default view('farmRankTabView',
  box('', 720, 1076,
    section('titleLabel', '个人积分排名', 170).cx().top(192),
    list('listView', 564, 648).cells({ gap: [0, 6] }).cx().top(234),
    box('noTipsLabel', 400, 240,
      img('picture', silhouette('podium-winner', 170)).cx(),
      txt('label', '', 'name', 400).top(190),
    ).cx().top(420),
    box('wodepaiming', 564, 125,
      img('bg', 'card_gold', 564, 125),
      img('noRankIcon', 'level_plate', 96, 40).at(8, 39),
      entry(),
      txt('noInClubLabel', '', 'name', 540).mid().hide(),
    ).cx().top(892),
  ).through(),
  { rows: { itemView }, pictures: rankMedals() })
