import { counter } from '#content/paint/cats'
import { smallItem } from '#content/sheets/items.table'
import { box, dialog, foodAction, foodAwards, holder, img, rich, view } from '#view'

export default view('getCatFoodInfoPanel',
  dialog('', 640, 548, {},
    img('counter', counter()).at(40, 62),
    holder('gridPos', 88).cx().top(74),
    box('timeLayer', 340, 44,
      img('bg', 'plate', 340, 44),
      rich('timeLabel', '', 340, 'num', 32).font({ align: 'center' }).top(5),
    ).cx().top(180),
    foodAwards().at(40, 242),
    foodAction('green', '占领', smallItem('pawToken', 40)).cx().top(388)))
