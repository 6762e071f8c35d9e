import { box, btn, clip, closeHint, group, img, object, path, picture, recordButtons, resultBand, row, txt, view } from '#view'

/** The part of the sword's glyph that is not blade. */
const HILT = 'M90 30 H172 V115 L161 137 L174 155 L182 160 L198 175 L214 185 L219 173 H243 V246 H90Z'
const sword = (of: 'steel' | 'gold') => object('shattered-sword', of, 96, 50, 196)
/** Broken weapons behind the word. */
const arms = picture(360, 290, () =>
  object('broken-shield', 'night', 60, 6, 240) + group('rotate(8 194 148)', sword('steel'), clip(path(HILT, '#000'), sword('gold'))))

const goItem = box('', 150, 190,
  btn('btnBg', 150, 190,
    img('btn', 'card_white', 150, 190)),
  img('btnIcon', 'toumingtuceng', 110, 110).at(20, 18),
  txt('titleLabel', '', 'name', 136).at(7, 134))

export default view('failPanel',
  box('', 720, 1280,
    img('', arms).as('arms').cx().top(96),
    img('', 'resources/ui/outPic/cat.png', 156, 132).as('cat').at(36, 398),
    img('', resultBand('lost'), 720, 370).at(0, 520),
    txt('descLabel', '战斗失败，提升实力后再来吧', 'heading', 700).font({ size: 28 }).cx().top(546),
    row('', 14,
      img('', 'heading_line', 170, 20),
      txt('', '我要变强', 'gold'),
      img('', 'heading_line', 170, 20).flip(),
    ).cx().top(606),
    box('btnLayer', 484, 190).at(118, 664),
    recordButtons(179),
    closeHint(930),
  ).through(),
  { rows: { goItem } })
