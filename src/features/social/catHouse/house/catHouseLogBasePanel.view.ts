import { dialog, holder, img, view } from '#view'

export default view('catHouseLogBasePanel',
  dialog('猫屋记录', 660, 874, {},
    img('', 'ruler', 580, 4).at(40, 132),
    holder('btnList', 336, 72).at(52, 66)))
