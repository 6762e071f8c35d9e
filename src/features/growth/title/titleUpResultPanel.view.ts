import { gainRow, gainScreen, img, list, view } from '#view'

export default view('titleUpResultPanel',
  gainScreen('晋升成功', 210, img('img', 'toumingtuceng', 400, 120).at(160, 412), list('list', 450, 150).at(135, 672)),
  { rows: { item: gainRow() } })
