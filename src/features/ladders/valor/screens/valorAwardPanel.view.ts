import { awardCells, box, img, rankAwardPage, rich, view } from '#view'

const item = box('', 565, 125,
  img('bg', 'card_white', 565, 117),
  img('badge', 'toumingtuceng', 100, 100).at(12, 8),
  rich('duanLabel', '', 240, 'name', 34).font({ size: 25 }).at(120, 42),
  awardCells('itemList', 190).cells({ gap: [12, 0] }).at(360, 15))

export default view('valorAwardPanel',
  rankAwardPage(0, 310, 360,
    img('badge', 'toumingtuceng', 100, 100).at(12, 43),
    rich('duanLabel', '', 240, 'name', 34).font({ size: 25 }).at(120, 77)),
  { rows: { item } })
