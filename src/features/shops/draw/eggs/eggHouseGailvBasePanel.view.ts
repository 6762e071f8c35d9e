import { dialog, holder, tabs, view } from '#view'

export default view('eggHouseGailvBasePanel',
  dialog('概率预览', 640, 900, { bg: 'panelBg' },
    holder('btnList', 336, 72, tabs(['普通', '高级'], 1)).at(56, 87)))
