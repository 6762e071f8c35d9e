import { button, dialog, holder, img, txt, view } from '#view'

export default view('fragmentComposePanel',
  dialog('英雄合成', 620, 460, {},
    img('', 'hollow', 540, 190).at(40, 70),
    img('', 'glow', 230, 190).at(335, 70),
    holder('itemPos', 130).at(104, 100),
    img('', 'arrow', 46, 62).at(284, 134).flip(),
    holder('heroPos', 146).at(377, 92),
    txt('descLabel', '', 'name', 540).font({ size: 23 }).at(40, 282),
    button('cancelBtn', 'blue', '取消', 210).at(70, 344),
    button('composeBtn', 'green', '合成', 240).at(310, 344)))
