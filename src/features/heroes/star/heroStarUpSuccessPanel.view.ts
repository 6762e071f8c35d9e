/*
 * Lays out the success screen of a star-up: the hero's figure, a band with the star count and five
 * stars, and an empty layer that HeroStarUpSuccessPanel fills with rows.
 */
import { box, changeArrow, changeRow, fiveStars, holder, img, resultBand, resultScreen, symbol, txt, view } from '#view'

/**
 * HeroStarUpItem fills this row as well as the one in heroStarUpPanel, so the node names in both
 * must agree.
 */
const item = box('', 640, 50,
  img('', 'plate_plain', 640, 50),
  changeRow('icon').slice(1),
  changeArrow('arrow'),
  txt('percentLabel', '', 'gold', 90, 'right').font({ size: 20 }).right(14).top(11))

export default view('heroStarUpSuccessPanel',
  resultScreen('升星成功', 719,
    holder('figure', 720, 760),
    img('band', resultBand('won'), 720, 348).top(800),
    img('', symbol.starPicture(symbol.STARS[0], 150)).as('bigStar').at(536, 640),
    txt('starCountLabel', '', 'heading', 100).font({ size: 44, ow: 7 }).at(561, 690),
    fiveStars('starLayer', 36, 2).zoom(1.6).at(210, 822),
    holder('rowLayer', 640, 1140).left(40)),
  { rows: { item } })
