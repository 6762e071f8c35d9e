import { box, button, img, titleRibbon, txt, view } from '#view'

/** A new function: the game puts its icon above the middle, from where it flies to its place. */
export default view('newlyOpenView',
  box('', 720, 640,
    img('', 'rays', 640, 640).at(45, -95),
    img('', 'glow', 360, 360).at(185, 45),
    img('', titleRibbon('新功能开放')).as('title').at(110, 40),
    img('', 'float_plate', 520, 60).cx().top(352),
    txt('nameLabel', '', 'gold', 460).font({ size: 34, ow: 6 }).cx().top(358),
    button('sureBtn', 'green', '知道了', 240).cx().top(460),
  ).through())
