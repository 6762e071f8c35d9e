import { smallItem } from '#content/sheets/items.table'
import { defenceTeam, dialog, foodAction, foodAwards, foodHolder, img, txt, view } from '#view'

export default view('robCatFoodInfoPanel',
  dialog('', 640, 830, {},
    foodHolder().at(40, 68),
    img('', 'plate', 320, 40).cx().top(206),
    txt('fightLabel', '', 'gold', 310).cx().top(210),
    defenceTeam().at(40, 256),
    foodAwards().at(40, 522),
    foodAction('green', '掠夺', smallItem('pawToken', 40)).cx().top(668)))
