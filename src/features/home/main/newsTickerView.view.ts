import { box, img, object, picture, rich, surface, view } from '#view'

/** The news move across the plate from right to left. */
const newsTickerView = box('', 516, 40,
  img('bg', surface.plate(), 512, 36).at(4, 2),
  img('icon', picture(46, 44, () => object('megaphone', 'gold', 2, 0, 42, { ink: 2.4 }))).at(-4, -2),
  rich('label', '', 456, 'hud', 30).font({ size: 21, valign: 'middle', wrap: false }).size(456, 36).at(46, 2)
    .allow('cut', 'the text scrolls through the plate'))

export default view('newsTickerView',
  box('', 516, 40),
  { rows: { newsTickerView } })
