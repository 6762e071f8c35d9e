import { dialog, holder, tabRail, tabs, view } from '#view'

export default view('eggHouseGailvBasePanel',
  dialog('概率预览', 640, 900, { bg: 'panelBg' },
    tabRail(564).at(38, 112),
    holder('btnList', 336, 72, tabs(['普通', '高级'], 1)).at(56, 63)))
