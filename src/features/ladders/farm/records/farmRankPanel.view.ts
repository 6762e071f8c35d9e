import { dialog, holder, img, view } from '#view'

export default view('farmRankPanel',
  dialog('庄园排行', 640, 1010, { bg: 'bg1' },
    img('', 'ruler', 560, 4).at(40, 132),
    holder('btnList', 340, 72).at(52, 66)))
