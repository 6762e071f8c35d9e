import { box, closeButton, holder, img, txt, view } from '#view'

export default view('touxiangBasePanel',
  box('', 720, 1280,
    img('panelBg', 'frame_plain', 672, 790).at(24, 246),
    txt('titleLabel', '更换形象', 'title', 220, 'left').at(48, 192),
    holder('btnList', 580, 74).at(48, 198),
    closeButton().at(644, 224),
  ).through())
