/*
 * Lays out the rename dialog: the name field, two boxes for the sex, and the cancel and confirm
 * buttons. The confirm button holds both a label and a price layer in the same place, and the
 * panel shows one of them at a time.
 */
import { box, btn, button, checkBox, dialog, img, input, type Material, medal, txt, view } from '#view'

/**
 * The const type parameter keeps the name literal, which gives the panel typed paths such as
 * female/select.
 */
const sexChoice = <const Name extends string>(name: Name, caption: string, disc: Material) =>
  box(name, 264, 84,
    img('', 'card_white', 264, 84),
    img('', medal(name, 'bone', disc, 60)).as(name).at(16, 11),
    txt('label', caption, 'name', 80, 'left').font({ size: 28 }).at(92, 22),
    checkBox('bg', 'check_box', 44, 46).at(196, 18),
    img('select', 'icon_gou', 46, 42).at(198, 15))

/**
 * The free label and the price layer start hidden, so no price shows before updateView has run.
 * The right column starts at x 336, which is 640 - 40 - 264, in line with the confirm button.
 */
export default view('renamePanel',
  dialog('修改名字', 640, 420, {},
    img('', 'hollow', 560, 76).at(40, 76),
    input('nameInput', '请输入新的名字', 512, 56, 'name').at(64, 86),
    sexChoice('male', '男', 'sky').at(40, 170),
    sexChoice('female', '女', 'pink').at(336, 170),
    button('btn1', 'blue', '取消', 264).left(40).bottom(42),
    txt('freeLabel', '本次修改免费', 'good', 264).at(336, 270).hide(),
    btn('btn2', 264, 72,
      img('btn', 'btn_green', 264, 72),
      txt('label', '确定', 'heading', 240).font({ size: 27, color: '#fffef4', out: '#2b5a24' }).cx().top(14),
      box('costLayer', 170, 48,
        img('icon', 'icon_baoshi', 46, 46),
        txt('costLabel', '', 'heading', 110, 'left').font({ size: 27 }).at(54, 5),
      ).at(72, 9).hide(),
    ).right(40).bottom(42)))
