import { gainRow, gainScreen, list, view } from '#view'

export default view('titleUpResultPanel',
  gainScreen('晋升成功', 210, list('list', 450, 150).at(135, 672)),
  { rows: { item: gainRow() } })
