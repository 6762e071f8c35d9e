import {
  box, button, dialog, fiveStars, holder, img, nightPlate, patternProperty, patternSign, rich, txt, view, word, zodiacWheel,
} from '#view'

const block = <const Name extends string>(name: Name, card: 'card_white' | 'card_green') =>
  box(name, 262, 140,
    img('', card, 262, 140),
    fiveStars('stars', 34).cx().top(14),
    holder('props', 246, 64).at(8, 58))

export default view('starPatternUpgradePanel',
  dialog('', 660, 890, {},
    img('', nightPlate(580, 290, 6, () => zodiacWheel(290, 128, 116))).as('sky').at(40, 64),
    patternSign('icon', 132).cx().top(127),
    txt('nameLabel', '', 'heading', 300).cx().top(306),
    button('previewBtn', 'blue', '预览', 100, 'small').right(56).top(80),
    img('', 'chip', 580, 44).at(40, 364),
    rich('levelLabel', '', 560, 'body', 32).font({ bold: true, align: 'center' }).at(50, 370),
    block('current', 'card_white').at(40, 420),
    img('arrow', 'arrow', 40, 54).cx().top(462).flip(),
    block('next', 'card_green').at(358, 420),
    block('single', 'card_green').cx().top(420).hide(),
    img('maxLabel', word('已满星', 48, 'gold')).at(380, 452).hide(),
    img('', 'hollow', 580, 124).at(40, 572),
    txt('caption1', '当前', 'name', 56, 'left').font({ size: 22, color: '#a0703f' }).at(60, 588),
    rich('skillLabel1', '', 476, 'body', 30).at(124, 588),
    img('', 'ruler', 540, 4).at(60, 632),
    txt('caption2', '下级', 'name', 56, 'left').font({ size: 22, color: '#a0703f' }).at(60, 648),
    rich('skillLabel2', '', 476, 'body', 30).font({ color: '#44790b' }).at(124, 648),
    box('cost', 140, 52,
      patternSign('icon', 52),
      txt('label', '', 'name', 84, 'left').at(56, 8),
    ).at(276, 704),
    button('upBtn', 'green', '升星', 280, 'large').cx().top(760)),
  { rows: { propItem: patternProperty(246, 32) } })
