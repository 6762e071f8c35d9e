import { amountChooser, button, dialog, img, itemPlace, txt, view } from '#view'

export default view('heroFragmentExchangePanel',
  dialog('碎片兑换', 620, 590, {},
    txt('descLabel', '', 'name', 540).font({ size: 24 }).at(40, 70).sample('使用万能碎片兑换绯月的碎片'),
    img('', 'hollow', 540, 200).at(40, 118),
    itemPlace('itemPos2', 130).at(104, 136),
    txt('', '拥有', 'body', 130).at(104, 274),
    img('', 'arrow', 46, 62).at(287, 170).flip(),
    itemPlace('itemPos1', 130).at(386, 136),
    txt('', '还需', 'body', 130).at(386, 274),
    txt('needLabel', '', 'name', 540).font({ size: 23, color: '#e0761a' }).at(40, 334).sample('升星还需7个碎片'),
    amountChooser('countBar').at(40, 380),
    button('exchangeBtn', 'green', '兑换', 260).cx().top(472)))
