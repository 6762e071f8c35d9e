import { box, img, object, picture, rich, surface, view } from '#view'

/** News cross the plate from right to left. */
const newsTickerView = box('', 560, 40,
  img('bg', surface.plate(), 556, 36).at(4, 2),
  img('icon', picture(46, 44, () => object('megaphone', 'gold', 2, 0, 42, { ink: 2.4 }))).at(-4, -2),
  rich('label', '', 486, 'hud', 30).font({ size: 21, valign: 'middle' }).size(486, 36).at(54, 2)
    .sample('恭喜<font color=#ffe25e>小鱼干</font>在许愿池中召唤到了<font color=#ff9a76>绯月</font>！'))

export default view('newsTickerView',
  box('', 560, 40),
  { rows: { newsTickerView } })
