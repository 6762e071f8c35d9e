/*
 * Lays out the dialog with its list and the row template; five rows of 128 make the 640 that the
 * panel sets as greatest height.
 */
import { box, button, dialog, img, list, txt, view } from '#view'

const listItem = box('', 575, 128,
  img('', 'card_white', 575, 124),
  img('icon', '20904901huoqutujing/0s', 84, 84).at(22, 20),
  txt('nameLabel', '', 'name', 280, 'left').at(126, 44),
  button('goBtn', 'yellow', '前往', 140).right(18).top(26))

export default view('itemGetPathPanel',
  dialog('获取途径', 655, 700, { close: 'DTSKDtips01dagban' },
    list('itemList', 575, 592).at(40, 66)),
  { rows: { listItem } })
