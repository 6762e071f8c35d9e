import { box, closeButton, GOLD, holder, INK, img, linear, picture, rect, stroke, txt, view } from '#view'

const rim = picture(60, 60, () =>
  rect(4, 4, 52, 52, 10, 'none', stroke(INK, 8)) + rect(4, 4, 52, 52, 10, 'none', stroke(linear(GOLD.join(' ')), 4)),
{ slice: [20, 20, 20, 20] })

export default view('previewBasePanel',
  box('', 720, 1280,
    img('banner', 'resources/ui/outPic/manghechongbang.jpg', 700, 292).at(10, 58),
    img('', rim, 708, 300).as('rim').at(6, 54),
    img('panelBg', 'frame_plain', 720, 912).top(340),
    img('', 'ribbon', 440, 92).cx().top(8),
    txt('titleLabel', '奖励预览', 'title', 300).font({ size: 36 }).cx().top(23),
    holder('btnList', 340, 72).at(108, 292).through(),
    closeButton().at(652, 34),
  ).through())
