import { dialog, holder, img, view } from '#view'

export default view('farmAwardPanel',
  dialog('排名奖励', 640, 1010, {},
    img('', 'ruler', 560, 4).at(40, 132),
    holder('btnList', 340, 72).at(52, 66)))
