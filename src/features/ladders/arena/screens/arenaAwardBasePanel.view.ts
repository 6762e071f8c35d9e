import { dialog, holder, tabRail, view } from '#view'

export default view('arenaAwardBasePanel',
  dialog('', 640, 1010, { bg: 'panelBg' },
    tabRail(564).at(38, 115),
    holder('btnList', 336, 72).at(52, 66)))
