import { catCorner } from '#content/paint/cats'
import { dialog, holder, img, tabRail, view } from '#view'

export default view('catHouseLogBasePanel',
  dialog('猫屋记录', 660, 874, {},
    img('room', catCorner()).at(38, 126),
    tabRail(584).at(38, 116),
    holder('btnList', 336, 72).at(52, 66)))
