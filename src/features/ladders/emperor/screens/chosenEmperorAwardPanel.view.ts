import { box, dialog, holder, img, list, plainObject, txt, view } from '#view'

const itemView = box('', 564, 125,
  img('bg', 'card_gold', 564, 121),
  holder('awardPot', 87.6).at(18, 15),
  img('crown', plainObject('queen-crown', 'gold', 44)).at(120, 36),
  txt('nameLabel', '', 'name', 240, 'left').at(170, 42),
  txt('countLabel', '', 'name', 130, 'right').font({ size: 22, color: '#e0761a' }).right(20).top(26),
  txt('timeLabel', '', 'body', 130, 'right').right(20).top(62))

export default view('chosenEmperorAwardPanel',
  dialog('历届得主', 640, 730, { ribbon: 'ribbon_red' },
    list('listView', 564, 625).at(38, 66)),
  { rows: { itemView } })
