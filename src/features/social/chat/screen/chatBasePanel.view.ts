import { box, closeButton, fullHeight, holder, img, surface, view } from '#view'

export default view('chatBasePanel',
  fullHeight(box('', 720, 1280,
    img('di', 'resources/ui/chatBasePanel/chatBasePanel-di.png', 720, 912).top(210),
    holder('btnList', 340, 72).at(28, 162),
    closeButton('DTSKDtips01dagban').at(652, 176),
  ).through(), { seam: 900 }),
  { loose: { 'di.png': { ...surface.frame(false), to: [720, 912] } } })
