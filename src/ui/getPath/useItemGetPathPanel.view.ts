/*
 * Lays out the item's cell and name above a strip between two arrows; the strip's 390 hold three
 * pictures of 96 and two gaps of 51.
 */
import { dialog, holder, img, pictureButton, section, strip, txt, view } from '#view'

export default view('useItemGetPathPanel',
  dialog('获取途径', 600, 460, { close: 'DTSKDtips01dagban' },
    holder('gridPos', 130).cx().top(58),
    txt('itemNamelLabel', '', 'name', 400).font({ size: 27 }).cx().top(194),
    section('', '点击前往').cx().top(246),
    img('', 'hollow', 436, 124).cx().top(290),
    // As wide as three pictures with their gaps.
    strip('iconList', 390, 96).cells({ gap: [51, 0] }).cx().top(304),
    pictureButton('MHJMJTzuo', 'arrow', 42, 57).at(32, 324),
    pictureButton('MHJMJTyou', 'arrow', 42, 57).right(32).top(324).flip()))
