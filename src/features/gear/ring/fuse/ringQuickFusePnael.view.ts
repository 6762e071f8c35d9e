import { button, cushion, dialog, img, list, txt, view } from '#view'

export default view('ringQuickFusePnael',
  dialog('一键合成', 620, 480, {},
    txt('descLabel', '', 'name', 540).font({ size: 24 }).at(40, 76),
    img('cushion', cushion(540, 216, '#7a3420', '#2a1018')).at(40, 126),
    list('list', 492, 156).cells({ cols: 4, gap: [12, 12], zoom: 0.78 }).at(64, 174),
    button('cancelBtn', 'blue', '取消', 210).at(80, 364),
    button('okBtn', 'green', '合成', 210).at(330, 364)))
