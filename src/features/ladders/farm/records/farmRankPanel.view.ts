import { dialog, holder, tabRail, view } from '#view'

export default view('farmRankPanel',
  dialog('庄园排行', 640, 1010, { bg: 'bg1' },
    tabRail(564).at(38, 115),
    holder('btnList', 340, 72).at(52, 66)))
