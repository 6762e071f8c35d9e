/*
 * Lays out the dialog with two like cards and an arrow between them. The panel finds the cards by
 * the names now and next.
 */
import { box, button, dialog, holder, img, txt, view } from '#view'

const side = <const Name extends string>(name: Name, card: 'card_white' | 'card_paper') =>
  box(name, 230, 270,
    img('', card, 230, 270),
    img('glow', 'glow', 210, 210).at(10, -10).set({ visible: card === 'card_white' }),
    holder('cell', 140).cx().top(24),
    txt('nameLabel', '', 'name', 210).cx().top(174),
    txt('propLabel', '', card === 'card_white' ? 'good' : 'body', 210).font({ size: 23, bold: true }).cx().top(214))

/**
 * The cards span 42 to 272 and 348 to 578, which leaves 42 at both edges of the 620 wide dialog
 * and 15 on either side of the arrow.
 */
export default view('equipUpQualityPanel',
  dialog('装备进阶', 620, 530, {},
    side('now', 'card_paper').at(42, 70),
    img('', 'arrow', 46, 62).at(287, 150).flip(),
    side('next', 'card_white').at(348, 70),
    txt('', '进阶后装备品质提升，可激活更强的套装属性', 'small', 540).font({ size: 22 }).cx().top(360),
    button('cancelBtn', 'blue', '取消', 210).at(76, 416),
    button('okBtn', 'green', '进阶', 210).at(334, 416)))
