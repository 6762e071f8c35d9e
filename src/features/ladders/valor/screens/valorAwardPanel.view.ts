import { awardCells, box, img, rankAwardPage, rich, rowsOf, view } from '#view'

const duan = (top: number) => [
  img('badge', 'toumingtuceng', 84, 84).at(42, top),
  rich('duanLabel', '', 164, 'name', 26).font({ size: 19, align: 'center' }).at(2, top + 82).sample('黄金 第4-10名'),
]

const item = box('', 565, 125,
  img('bg', 'card_white', 565, 120),
  duan(4),
  awardCells('itemList', 380).at(174, 15))

export default view('valorAwardPanel',
  rankAwardPage(rowsOf('valorAwardPanel', 'item', [{}, {}, {}]), duan(42)),
  { rows: { item } })
