import { box, btn, GOLD, img, linear, picture, rect, strip, view } from '#view'

const shelf = picture(16, 186, () =>
  rect(0, 0, 16, 186, 0, '#1a0a24', { opacity: 0.55 }) + rect(0, 0, 16, 6, 0, linear(GOLD.join(' '))))

const item = btn('', 156, 160,
  img('CZFLJMQKD01', 'plate_plain', 142, 146).at(7, 8),
  img('CZFLJMQKD02', 'card_gold', 146, 152).at(5, 5).hide(),
  img('icon', 'toumingtuceng', 126, 126).cx().cy(-3))

export default view('weekBasePanel',
  box('', 720, 1280,
    img('MRTHJMxian', shelf, 720, 186).at(0, 966),
    strip('tabView', 708, 164).cells({ gap: [0, 0] }).at(6, 980)),
  { rows: { item } })
