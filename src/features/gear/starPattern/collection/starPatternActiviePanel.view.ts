/*
 * Lays out the result of activating or raising a star pattern, with its sign, stars, property
 * changes and skill text over a band.
 */
import {
  box, closeHint, fiveStars, holder, img, path, patternSign, picture, resultBand, rich, stroke, titleRibbon, txt, view,
  zodiacWheel,
} from '#view'

/**
 * One property before and after. The name's box reaches 206 and the old value's starts at 190;
 * they share that strip because one aligns left and the other right.
 */
const propItem = box('', 520, 50,
  img('', 'plate_plain', 520, 50),
  img('icon', 'xingshu', 36, 36).at(12, 7),
  txt('nameLabel', '', 'hud', 150, 'left').font({ size: 23 }).at(56, 10),
  txt('oldLabel', '', 'hud', 110, 'right').font({ size: 23 }).at(190, 10),
  img('', 'arrow', 22, 30).at(316, 10).flip(),
  txt('newLabel', '', 'hud', 120, 'left').font({ size: 23, color: '#9cf060' }).at(354, 10),
  img('upArrow', picture(26, 30, () => path('M13 2 24 15H18V28H8V15H2Z', '#7be040', stroke('#1d5a12', 2)))).at(478, 10))

/**
 * Both titles sit in the same spot and the second starts hidden, so showing it means hiding the
 * first. The props holder of 116 has room for two rows of 50.
 */
export default view('starPatternActiviePanel',
  box('', 720, 1280,
    box('', 720, 840,
      img('band', resultBand('won'), 720, 700).top(50),
      img('', 'rays', 440, 440).cx().top(50),
      img('wheel', picture(380, 380, () => zodiacWheel(190, 190, 154))).cx().top(84),
      img('title1', titleRibbon('激活成功')).cx(),
      img('title2', titleRibbon('升星成功')).cx().hide(),
      patternSign('icon', 200).cx().top(174),
      fiveStars('stars', 38, 8).cx().top(446),
      holder('props', 520, 116).cx().top(508),
      rich('skillLabel', '', 520, 'hud', 34).font({ size: 23, align: 'center' }).cx().top(644),
      closeHint(780),
    ).top(220).follow('middle'),
  ).through(),
  { rows: { propItem } })
