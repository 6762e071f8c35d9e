import { box, btn, holder, img, lookPicker, symbol, view } from '#view'

const rowItem = box('', 642, 121)

const touxiangItem = btn('', 117, 117,
  holder('headPos', 117),
  img('mask', 'cells_zhezhao', 115, 115).at(1, 1).hide(),
  img('lock', 'YXJNzhezhaoWJS', 38, 44).at(40, 36).hide(),
  img('selected', 'jindutiaoxuanzhong', 131, 125).at(-7, -3).hide(),
  img('worn', symbol.tag('穿戴中', 'green')).at(2, 2).hide(),
  img('unlock', symbol.tag('激活', 'red')).at(2, 2).hide())

export default view('touxiangTabView',
  lookPicker(420),
  { rows: { rowItem, touxiangItem } })
