import { box, button, dialog, housePlayer, img, input, list, loneCat, pictureButton, txt, view } from '#view'

const item = box('', 573, 130,
  img('bg', 'card_white', 573, 124),
  housePlayer('playNameLbl'),
  txt('Label1', '人数', 'small').font({ size: 20 }).at(332, 70),
  txt('peopleNumLbl', '', 'name', 48, 'left').font({ size: 22 }).at(376, 68),
  button('btn', 'green', '', 130).right(16).top(25))

export default view('catHouseHelpPanel',
  dialog('', 660, 990, { title: 'titleLbl' },
    img('', 'hollow', 440, 58).at(44, 68),
    input('inputLbl', '', 370, 54).at(60, 70),
    pictureButton('MSJMczan', 'close', 40, 42).at(436, 76),
    button('MSJMfdan', 'blue', '搜索', 122, 'small').at(495, 70),
    list('list', 573, 720).at(44, 142),
    loneCat('noLayer', '没有找到合适的玩家').cx().top(330),
    button('btn', 'blue', '换一批', 240).cx().top(878)),
  { rows: { item } })
