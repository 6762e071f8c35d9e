import { box, button, campsite, dialog, elfPortrait, elfStand, glade, holder, img, list, series, symbol, txt, view } from '#view'

const itemView = box('', 577, 102,
  img('', 'card_white', 577, 102),
  elfPortrait(92).at(10, 4),
  txt('nickLabel', '', 'name', 130, 'left').at(116, 12),
  txt('stateLabel', '', 'gold', 64, 'left').font({ size: 22 }).at(116, 54),
  img('jinglingyishangzhen', symbol.tag('已上阵', 'green')).at(186, 52),
  holder('skillPos', 102).at(306, 0),
  button('btn', 'green', '上阵', 140).right(14).top(14))

export default view('elfBattlePanel',
  dialog('精灵编队', 660, 1110, { bg: 'bg1' },
    img('glade', 'resources/ui/elfBattlePanel/elfBattlePanel-glade.jpg', 584, 420).at(38, 64),
    img('', 'photo_frame', 596, 432).at(32, 58),
    series(1, 5, i => elfStand(`item${i}`, i).at(100 * i - 45, i % 2 ? 312 : 140)),
    txt('', '拖动精灵调整出手顺序，点击精灵可下阵', 'small', 580).font({ size: 22 }).cx().top(496),
    // Visible below a short list.
    box('home', 616, 528, campsite('home', 616, 528)).at(22, 560).hide(),
    list('listView', 577, 538).cells({ gap: [10, 10] }).at(42, 534),
    box('noneLayer', 500, 40,
      txt('noneLabel', '还没有激活的精灵', 'name', 500).font({ size: 24, color: '#a0703f' }),
    ).cx().top(580).hide()),
  { rows: { itemView }, loose: { 'glade.jpg': glade('night', 584, 420, 120, 0) } })
