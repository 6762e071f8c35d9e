/*
 * Lays out the dialog for editing a club notice: a text field on a sunken background, a limit
 * label and two buttons, one hidden at first.
 */
import { button, dialog, img, input, txt, view } from '#view'

export default view('clubNoticeEditorPanel',
  dialog('公会公告', 620, 470, {},
    img('', 'hollow', 520, 200).at(50, 80),
    input('contentInput', '', 480, 170).font({ size: 24, valign: 'top' }).at(70, 96),
    txt('limitLabel', '', 'small', 520).font({ size: 21 }).at(50, 294),
    button('xiugai', 'blue', '修改', 100, 'small').at(460, 220).hide(),
    button('btn', 'green', '确定', 240).cx().top(346)))
