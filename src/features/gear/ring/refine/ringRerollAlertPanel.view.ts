import { btn, button, checkBox, dialog, img, ringPropertyCard, txt, view } from '#view'

export default view('ringRerollAlertPanel',
  dialog('洗练提醒', 620, 430, { ribbon: 'ribbon_red' },
    ringPropertyCard('property', 540, 'card_gold').at(40, 82),
    txt('descLabel', '', 'name', 540).font({ size: 25 }).at(40, 176),
    btn('muteBtn', 280, 46,
      checkBox('box', 'check_box', 44, 46),
      img('tick', 'icon_gou', 44, 40).at(3, -1),
      txt('label', '本次登录不再提醒', 'body', 220, 'left').font({ size: 24 }).at(52, 7),
    ).cx(10).top(238),
    button('cancelBtn', 'blue', '取消', 210).at(80, 314),
    button('okBtn', 'green', '', 210).at(330, 314)))
