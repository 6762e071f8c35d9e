/*
 * Layout of the swap dialog: two item cells with an arrow between them, the question and two
 * buttons.
 */
import { button, cushion, dialog, holder, img, rich, txt, view } from '#view'

/**
 * Mirrored about x 300: the cells span 100 to 230 and 370 to 500.
 */
export default view('ringExchangePanel',
  dialog('交换确认', 600, 510, {},
    img('cushion', cushion(520, 214, '#5a6ae0', '#232a78')).at(40, 66),
    holder('cell1', 130).at(100, 90),
    img('', 'arrow', 46, 62).at(277, 124).flip(),
    holder('cell2', 130).at(370, 90),
    txt('', '当前', 'hud', 130).font({ size: 22 }).at(100, 228),
    txt('', '换上', 'gold', 130).font({ size: 22 }).at(370, 228),
    rich('descLabel', '该物品正由其他英雄穿戴，是否交换？', 520, 'name', 36).font({ size: 25, align: 'center' }).at(40, 312),
    button('cancelBtn', 'blue', '取消', 210).at(70, 396),
    button('okBtn', 'green', '确定', 210).at(320, 396)))
