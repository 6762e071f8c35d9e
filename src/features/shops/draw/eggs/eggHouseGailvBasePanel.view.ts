import { dialog, holder, tabRail, view } from '#view'

export default view('eggHouseGailvBasePanel',
  dialog('概率预览', 640, 900, { bg: 'panelBg' },
    tabRail(564).at(38, 112),
    holder('btnList', 336, 72).at(56, 63)))
