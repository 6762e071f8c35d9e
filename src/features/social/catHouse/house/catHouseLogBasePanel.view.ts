import { dialog, holder, img, view } from '#view'
import { catCorner, tabRail } from '../../../../../content/paint/cats'

export default view('catHouseLogBasePanel',
  dialog('猫屋记录', 660, 874, {},
    img('room', catCorner()).at(38, 126),
    img('rail', tabRail()).at(38, 118),
    holder('btnList', 336, 72).at(52, 66)))
