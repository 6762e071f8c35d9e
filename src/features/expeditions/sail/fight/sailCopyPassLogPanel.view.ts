import { box, dialog, holder, img, list, medal, reserveRow, row, series, txt, view } from '#view'

const itemView = box('', 564, 288,
  img('bg', 'card_white', 564, 288),
  img('', 'burst', 60, 60).at(14, 26),
  txt('rankLabel', '', 'num', 44).font({ size: 26 }).at(22, 38),
  holder('head', 92).at(82, 10),
  txt('nameLabel', '', 'name', 350, 'left').at(188, 20),
  txt('fightLabel', '', 'body', 350, 'left').font({ color: '#e0761a', bold: true }).at(188, 60),
  img('', 'ruler', 520, 4).cx().top(106),
  row('allCell', 12, series(0, 4, i => holder(`cell${i}`, 95))).cx().top(118),
  reserveRow().at(22, 222))

export default view('sailCopyPassLogPanel',
  dialog('通关阵容', 640, 990, { title: 'titileLabel' },
    list('content', 564, 890).cells({ gap: [0, 5] }).at(38, 64),
    box('cat', 400, 280,
      img('', medal('spyglass', 'gold', 'sky', 200)).as('nobody').cx(),
      txt('label', '还没有人击败过这个海盗', 'name', 400).top(222),
    ).mid().hide()),
  { rows: { itemView } })
