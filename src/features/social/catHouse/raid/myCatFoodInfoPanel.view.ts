import { button, dialog, foodAction, foodAwards, foodHolder, view } from '#view'

export default view('myCatFoodInfoPanel',
  dialog('', 640, 520, {},
    foodHolder().at(40, 68),
    foodAwards().at(40, 212),
    button('giveUpBtn', 'blue', '舍弃', 220).at(76, 406),
    foodAction('yellow', '收获', 'icon_baoshi').at(344, 358)))
