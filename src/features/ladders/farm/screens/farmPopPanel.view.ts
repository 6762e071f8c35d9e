import { box, button, checkBox, closeHint, farmland, farmstead, group, img, letters, timePlate, txt, view } from '#view'

const poster = farmland(620, 720, 290, () =>
  group('translate(-6 250) scale(.7)', farmstead(1)) +
  group('translate(416 250) scale(.7)', farmstead(2)) +
  group('translate(70 240) scale(1.6)', farmstead(3)) +
  letters('庄园争夺', 310, 130, 100, 'gold'))

export default view('farmPopPanel',
  box('', 720, 980,
    img('', 'frame_plain', 660, 760).cx(),
    img('guoyuannongchang', poster).cx().top(20),
    txt('descLabel', '占领庄园，坐享丰厚产出', 'heading', 560).cx().top(178),
    timePlate('timeLabel', 380).cx().top(664),
    button('btn', 'green', '前往争夺', 300, 'large').cx().top(776),
    checkBox('kuang', 'check_box', 44, 46).at(250, 884),
    img('gou', 'icon_gou', 44, 40).at(254, 883),
    txt('checkBoxLabel', '今日不再提示', 'hud').font({ size: 24 }).at(304, 890),
    closeHint(946),
  ).through())
