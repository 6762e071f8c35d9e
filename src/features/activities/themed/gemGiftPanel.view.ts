import { activityPage, activityRow, box, holder, slogan, view } from '#view'

export default view('gemGiftPanel',
  box('', 720, 1280,
    activityPage('teal', 'resources/ui/outPic/gemGiftTop.jpg', 790,
      slogan('璀璨宝石，助力冲榜！'),
      holder('moneyLayer1', 172, 44).at(216, 24),
      holder('moneyLayer2', 172, 44).at(28, 24))),
  { rows: { item: activityRow('teal') } })
