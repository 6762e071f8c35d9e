import { dialog, holder, img, view } from '#view'

export default view('arenaAwardBasePanel',
  dialog('', 640, 1010, { bg: 'panelBg' },
    img('', 'ruler', 560, 4).at(40, 132),
    holder('btnList', 336, 72).at(52, 66)))
