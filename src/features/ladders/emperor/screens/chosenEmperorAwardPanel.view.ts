import { box, dialog, img, itemPlace, list, plainObject, rowsOf, txt, view } from '#view'

const itemView = box('', 564, 125,
  img('bg', 'card_gold', 564, 121),
  itemPlace('awardPot', 87.6, { icon: 'key', quality: 5 }).at(18, 15),
  img('crown', plainObject('queen-crown', 'gold', 44)).at(120, 36),
  txt('nameLabel', '', 'name', 240, 'left').at(170, 42).sample('爱睡觉的行者'),
  txt('countLabel', '', 'name', 130, 'right').font({ size: 22, color: '#e0761a' }).right(20).top(26).sample('参与12次'),
  txt('timeLabel', '', 'body', 130, 'right').right(20).top(62).sample('08:15:30'))

export default view('chosenEmperorAwardPanel',
  dialog('历届得主', 640, 730, { ribbon: 'ribbon_red' },
    list('listView', 564, 625, rowsOf('chosenEmperorAwardPanel', 'itemView', [{}, {}, {}], { gap: [0, 0] })).at(38, 66)),
  { rows: { itemView } })
