/*
 * Lays out the soul stone tab on an area of 720 by 1280: four sockets with names below them, a
 * frame with six property tiles, and the row that the tab creates once for each socket. The tab
 * finds its nodes by the names given here, so a name has to change in both places.
 */
import { box, button, grid, holder, img, propertyTile, series, txt, view, WARDROBE_SHEET } from '#view'

const soulStoneItem = box('', 146, 146,
  img('hunshigezi', 'gemBg/q0', 146, 146),
  box('shadow', 96, 96, img('hunshijianying', `${WARDROBE_SHEET}/elf0`, 96, 96)).mid(),
  img('hunshiIcon', 'toumingtuceng', 114, 112).mid(),
  img('jia', 'jiahao', 52, 55).mid(),
  img('lock', 'YXJNzhezhaoWJS').mid().hide(),
  txt('level', '', 'num', 110).font({ size: 25 }).at(18, 108))

/**
 * The x and y of each socket, in the order of the slots. A name stands 146 lower, which is the
 * height of the holder: the first one is at 316 + 146 = 462.
 */
const SOCKETS = [[60, 316], [514, 316], [60, 566], [514, 566]] as const

export default view('elfSoulStoneTabView',
  box('', 720, 1280,
    box('hunshiLayer', 720, 1280,
      series(0, 3, i => holder(`hunshigeziLayer${i}`, 146).at(SOCKETS[i][0], SOCKETS[i][1])),
      series(0, 3, i => txt(`placeName${i}`, '', 'gold', 146).font({ size: 22 }).at(SOCKETS[i][0], SOCKETS[i][1] + 146)),
    ).through(),
    box('shuxingLayer', 720, 1280,
      img('', 'frame', 704, 320).at(8, 850),
      img('', 'heading_line', 180, 20).at(100, 886),
      img('', 'heading_line', 180, 20).at(440, 886).flip(),
      grid('', 3, 6, series(1, 6, i => propertyTile(i, 'proBg'))).at(42, 918),
      txt('hintLabel', '点击槽位可镶嵌、替换或合成魂石', 'small', 600).font({ size: 22 }).cx().top(1092),
      button('oneKeyUpBtn', 'green', '', 260).cx().top(1072).hide(),
    ).through(),
    txt('attrTitle', '', 'name', 300).font({ size: 24, color: '#9a5a22' }).at(210, 879),
  ).through(),
  { rows: { soulStoneItem } })
