import { box, closeHint, img, list, txt, view } from '#view'

export default view('winPanel',
  box('', 720, 1280,
    box('passLayer', 450, 460).at(135, 60),
    img('', 'band', 720, 380).at(0, 520),
    txt('gateLabel', '', 'gold', 600).font({ size: 34 }).cx().top(542),
    list('awardListView', 534, 260).cells({ cols: 4, gap: [22, 22], zoom: 117 / 146 }).at(94, 610),
    closeHint(940),
  ).through())
