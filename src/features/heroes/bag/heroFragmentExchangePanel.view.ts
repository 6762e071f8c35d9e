import { amountChooser, button, dialog, holder, img, txt, view } from '#view'

export default view('heroFragmentExchangePanel',
  dialog('碎片兑换', 620, 590, {},
    txt('descLabel', '', 'name', 540).font({ size: 24 }).at(40, 70),
    img('', 'hollow', 540, 200).at(40, 118),
    holder('itemPos2', 130).at(104, 136),
    txt('', '拥有', 'body', 130).at(104, 274),
    img('', 'arrow', 46, 62).at(287, 170).flip(),
    holder('itemPos1', 130).at(386, 136),
    txt('', '还需', 'body', 130).at(386, 274),
    txt('needLabel', '', 'name', 540).font({ size: 23, color: '#e0761a' }).at(40, 334),
    amountChooser('countBar').at(40, 380),
    button('exchangeBtn', 'green', '兑换', 260).cx().top(472)))
