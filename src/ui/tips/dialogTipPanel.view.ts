import { box, button, checkBox, dialog, img, rich, txt, view } from '#view'

export default view('dialogTipPanel',
  dialog('提示', 640, 420, { title: 'title' },
    rich('descLabel', '', 540, 'name', 38).font({ align: 'center', valign: 'middle' }).size(540, 170).cx().top(62),
    box('checkBox', 190, 46,
      checkBox('bg', 'check_box', 44, 46),
      img('select', 'icon_gou', 46, 42).at(2, -3),
      txt('label', '今日不再提示', 'body').at(56, 8),
    ).cx().top(236),
    button('leftBtn', 'blue', '取消', 264).left(40).bottom(42),
    button('rightBtn', 'green', '确定', 264).right(40).bottom(42)))
