import { dialog, skinStage, view } from '#view'

export default view('roleFashionShowPanel',
  dialog('皮肤预览', 680, 692, { bg: 'panelBg', close: 'DTSKDtips01dagban' },
    skinStage().at(40, 62)))
