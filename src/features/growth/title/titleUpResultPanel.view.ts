import { gainRow, gainScreen, img, list, view } from '#view'

export default view('titleUpResultPanel',
  gainScreen('晋升成功', 210, img('img', 'toumingtuceng', 480, 144).at(120, 400), list('list', 450, 150).at(135, 672)),
  { rows: { item: gainRow() } })
