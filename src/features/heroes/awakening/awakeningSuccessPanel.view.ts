import { awakeningRows, box, holder, img, resultBand, resultScreen, txt, view } from '#view'

export default view('awakeningSuccessPanel',
  resultScreen('觉醒成功', 660,
    holder('role', 320, 340).at(200, 321),
    img('band', resultBand('won'), 720, 316).top(800),
    img('', 'ribbon', 400, 88).at(160, 756),
    txt('titleLabel', '', 'title', 260).font({ size: 34 }).at(230, 769),
    txt('nameLabel', '', 'gold', 500).font({ size: 26 }).at(110, 862),
    box('propLayer', 560, 165, awakeningRows()).at(80, 924)))
