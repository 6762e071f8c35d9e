import { box, dialog, HUES, holder, img, list, picture, radiance, section, txt, view } from '#view'

const light = picture(560, 210, () => radiance(560, 210, 280, 90, [HUES.yellow[0], '#ffd980', '#ffb84a']), { round: 18 })

const item = box('', 139, 151,
  holder('gridPos', 117).at(11, 2),
  img('mask', 'cells_zhezhao', 113, 113).at(13, 4).hide(),
  img('tick', 'icon_gou', 64, 58).at(38, 26).hide(),
  txt('countLabel', '', 'num', 90, 'right').font({ out: '#623427', ow: 2 }).at(30, 84),
  txt('nameLabel', '', 'name', 139).font({ size: 19 }).top(122))

export default view('wishBigAwardPanel',
  dialog('心愿大奖', 640, 620, {},
    img('light', light).at(40, 70),
    holder('prizePos', 139, 151).zoom(1.2).at(237, 86),
    section('', '点击选择大奖', 150).cx().top(298),
    list('itemList', 556, 170).cells({ cols: 4 }).at(42, 350),
    txt('', '幸运值满时必得所选大奖，更换不影响幸运值', 'small', 560).font({ size: 21 }).cx().top(540)),
  { rows: { item } })
