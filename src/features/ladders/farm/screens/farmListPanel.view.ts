import {
  box, btn, button, clubBadge, dialog, farmFilter, farmImage, farmOutput, img, list, paleHills, plainObject, rich, series,
  silhouette, txt, view,
} from '#view'

const taken = plainObject('person', 'sky', 28, { ink: 1.8 })

const itemView = box('', 564, 216,
  img('bg', 'card_white', 564, 216),
  farmImage('farmImg', 168).at(8, 6),
  img('noHolder', silhouette('flying-flag', 38)).at(186, 14),
  box('clubFlag', 48, 52, clubBadge('huizhang', 'tubiao', 48)).at(182, 12),
  txt('clubLabel', '', 'name', 176, 'left').font({ size: 22 }).at(236, 10),
  txt('serverLabel', '', 'small', 176, 'left').at(236, 40),
  farmOutput('name', [0, 32]).at(188, 68),
  txt('countLabel', '', 'good', 130).at(418, 24),
  button('goBtn', 'yellow', '前往', 130, 'small').at(418, 62),
  img('', 'hollow', 544, 70).at(10, 137),
  series(1, 5, n => [
    img(`person${n}`, taken).as('xiaorentubiaoyou').at(((n - 1) % 3) * 178 + 18, n < 4 ? 143 : 173),
    txt(`nameLabel${n}`, '', 'body', 146, 'left').font({ size: 19 }).at(((n - 1) % 3) * 178 + 48, n < 4 ? 145 : 175),
  ]))

export default view('farmListPanel',
  dialog('', 640, 1080, {},
    series(1, 4, n => btn(`quality${n}`, 136, 128,
      img('btn', 'card_green', 136, 128),
      farmImage('farmImg', 126, n - 1).at(5, 2),
      rich('label', '', 136, 'heading', 30).font({ size: 23, align: 'center' }).top(90),
    ).at(n * 143 - 105, 66)),
    img('selectMark', 'jindutiaoxuanzhong', 146, 138).at(33, 61),
    farmFilter('clubFilter', 'name').at(80, 200),
    farmFilter('emptyFilter', 'name').at(350, 200),
    img('hills', paleHills(602, 210)).as('hills').at(19, 848).hide(),
    list('listView', 564, 788).cells({ gap: [10, 10] }).at(38, 254),
    box('noTips', 400, 240,
      img('picture', silhouette('barn', 170)).cx(),
      txt('label', '', 'name', 400).top(190),
    ).cx().top(500)),
  { rows: { itemView }, pictures: { xiaorentubiaowu: silhouette('person', 28) } })
