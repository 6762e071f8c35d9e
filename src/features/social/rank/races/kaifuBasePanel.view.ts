import { box, fullHeight, holder, img, pictureButton, view } from '#view'

export default view('kaifuBasePanel',
  fullHeight(box('', 720, 1280,
    img('panelBg', 'resources/ui/outPic/hall.jpg', 720, 1280),
    img('bg1', 'resources/ui/outPic/manghechongbang.jpg', 720, 300).top(92),
    img('bg2', 'resources/ui/outPic/xuyuanchongbang.jpg', 720, 300).top(92).hide(),
    holder('btnList', 340, 72).at(352, 336).through(),
    pictureButton('closeBtn', 'back', 84, 80).at(20, 1192),
  ), { seam: 890 }))
