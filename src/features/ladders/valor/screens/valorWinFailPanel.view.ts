import { duelResult, img, txt, view } from '#view'

export default view('valorWinFailPanel',
  duelResult(340,
    img('descBg', 'float_plate', 680, 48).cx().top(780),
    txt('descLabel', '', 'hud', 660).font({ size: 25 }).cx().top(787)))
