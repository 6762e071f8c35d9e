import { box, closeButton, holder, img, tabs, view, word } from '#view'

export default view('previewBasePanel',
  box('', 720, 1280,
    img('title', word('奖励预览', 64, 'gold')).cx().top(56),
    img('panelBg', 'frame_plain', 720, 1000).top(210),
    holder('btnList', 340, 72, tabs(['盲盒冲榜', '许愿冲榜'])).at(108, 162).through(),
    closeButton().at(652, 176),
  ).through())
