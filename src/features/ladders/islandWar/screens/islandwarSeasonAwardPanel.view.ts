import { box, dialog, holder, img, list, rich, timePlate, txt, view } from '#view'

const duanName = <const Name extends string>(name: Name) =>
  rich(name, '', 236, 'name', 32).font({ size: 23, out: '#3a2e29', ow: 3 })

const itemView = box('', 564, 125,
  img('bg', 'card_white', 564, 125),
  img('icon', 'toumingtuceng', 100, 100).at(10, 11),
  duanName('label').at(116, 45),
  holder('cellPos', 188, 88).at(362, 17))

export default view('islandwarSeasonAwardPanel',
  dialog('赛季奖励', 640, 990, { bg: 'panelBg', close: 'DTSKDtips01dagban' },
    img('ownBg', 'card_gold', 564, 180).at(38, 64),
    img('huizhangdi', 'glow', 170, 170).at(16, 52),
    img('stageIcon', 'toumingtuceng', 112, 112).at(44, 78),
    txt('ownTitle', '按当前段位可获得', 'body', 200, 'left').font({ size: 20 }).at(164, 94),
    duanName('iconLabel').at(164, 128),
    holder('cellPos', 188, 88).at(400, 86),
    box('timeLayer', 300, 44, timePlate('timeLabel', 300)).cx().top(186),
    txt('noLevelLabel', '尚未获得段位，加入争霸赢取奖励吧！', 'name', 520).cx().top(136).hide(),
    list('content', 564, 662).cells({ gap: [0, 5] }).at(38, 254),
    txt('tipsLabel', '赛季奖励按结算时的段位和排名，通过邮件发放', 'small', 560).cx().top(924)),
  { rows: { itemView } })
