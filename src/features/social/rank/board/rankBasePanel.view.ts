import { box, holder, img, pictureButton, view } from '#view'

export default view('rankBasePanel',
  box('', 720, 1280,
    img('panelBg', 'resources/ui/outPic/hall.jpg', 720, 1600).top(-160).pin({ centerY: 0 }),
    holder('btnList', 700, 72).at(10, 518).through(),
    pictureButton('closeBtn', 'back', 84, 80).at(20, 1192).follow('bottom')))
