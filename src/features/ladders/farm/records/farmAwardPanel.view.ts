import { dialog, holder, tabRail, view } from '#view'

export default view('farmAwardPanel',
  dialog('排名奖励', 640, 1010, {},
    tabRail(564).at(38, 115),
    holder('btnList', 340, 72).at(52, 66)))
