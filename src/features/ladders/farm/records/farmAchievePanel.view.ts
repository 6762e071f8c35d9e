import { awardCells, bar, box, button, dialog, img, list, rich, rowCover, titleBand, txt, view } from '#view'

const itemView = box('', 564, 178,
  img('bg', 'card_white', 564, 178),
  img('band', titleBand('paper')).at(2, 1),
  rich('titleLabel', '', 420, 'name').font({ size: 24 }).at(20, 6),
  awardCells('listView', 350).at(20, 66),
  img('progressBg', 'bar', 164, 26).at(382, 54),
  bar('progressBar', 'fill_green', 156, 18).at(386, 57),
  txt('progressLabel', '', 'num', 164).font({ size: 19 }).at(382, 53),
  button('btn', 'yellow', '', 164).at(382, 90),
  rowCover(564, 176))

export default view('farmAchievePanel',
  dialog('庄园成就', 640, 1010, { bg: 'bg1' },
    list('listView', 564, 910).cells({ gap: [0, 6] }).at(38, 64)),
  { rows: { itemView } })
