import { btn, dialog, img, input, txt, view } from '#view'

export default view('clubEditorNamePanel',
  dialog('公会名称', 600, 350, {},
    img('', 'hollow', 500, 72).at(50, 84),
    input('input', '', 460, 64, 'name').at(70, 88),
    txt('limitLabel', '', 'small', 500).font({ size: 21 }).at(50, 170),
    btn('btn', 240, 72,
      img('btn', 'btn_green', 240, 72),
      img('icon', 'icon_baoshi', 44, 44).at(62, 11),
      txt('label', '', 'heading', 120).font({ size: 27, out: '#25701a' }).cx().top(14),
    ).cx().top(226)))
