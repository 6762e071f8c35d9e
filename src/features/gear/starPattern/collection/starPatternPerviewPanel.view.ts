/*
 * Lays out the preview dialog, with the pattern's sign and name above a list of its stars.
 */
import { box, btn, dialog, fiveStars, img, list, nightPlate, patternSign, rich, series, surface, txt, view } from '#view'

/**
 * The two property boxes start at 22 and 296, which leaves 12 between them and 22 at either edge.
 */
const previewItem = btn('', 580, 146,
  img('bg', surface.card('white'), 580, 146).as('XCJMdiban01'),
  fiveStars('stars', 32).at(22, 14),
  txt('limitLabel', '', 'small', 260, 'right').font({ size: 21 }).right(24).top(17),
  series(1, 2, i =>
    box(`prop${i}`, 262, 36,
      img('', 'chip', 262, 36),
      txt('nameLabel', '', 'body', 136, 'left').at(14, 3),
      txt('valueLabel', '', 'good', 100, 'right').right(14).top(3),
    ).at(22 + (i - 1) * 274, 54)),
  rich('skillLabel', '', 530, 'body', 28).font({ size: 21 }).at(26, 100))

/**
 * The rows are laid out with the first ground. The other two are listed under pictures because the
 * panel puts them in by skin path.
 */
export default view('starPatternPerviewPanel',
  dialog('星级预览', 660, 1060, {},
    img('', nightPlate(580, 200, 4)).as('sky').at(40, 64),
    img('', 'glow', 200, 200).cx().top(44),
    patternSign('icon', 132).cx().top(76),
    txt('nameLabel', '', 'heading', 300).cx().top(210),
    list('itemList', 580, 744).cells({ gap: [0, 8] }).at(40, 276)),
  { rows: { previewItem }, pictures: { XCJMdiban02: surface.card('blue'), XCJMdiban03: surface.card('gold') } })
