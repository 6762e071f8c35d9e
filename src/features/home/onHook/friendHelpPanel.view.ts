import { inlay } from '#content/paint/inlay'
import { daybreak } from '#content/paint/journeys'
import { box, button, dialog, img, letters, list, photo, picture, txt, view } from '#view'

const listItem = box('', 282, 146,
  img('', 'card_white', 278, 142).at(2, 2),
  img('roleHead', 'toumingtuceng', 104, 104).at(12, 20),
  img('jia', 'jiahao', 54, 57).at(37, 44),
  txt('label1', '', 'name', 150).font({ size: 22 }).at(120, 14),
  txt('label2', '', 'good', 150).font({ size: 20 }).at(120, 46),
  img('helped', 'icon_gou', 50, 45).at(170, 82),
  button('btn', 'green', '邀请', 130, 'small').at(130, 78))

const friends = picture(564, 180, () =>
  inlay(daybreak(), -3, -20, 0.79) + photo(20146, 'full', -24, 4, 194, 174) + photo(20112, 'full', 394, 4, 194, 174) + letters('呼朋唤友', 282, 106, 52, 'gold'), { round: 16 })

export default view('friendHelpPanel',
  dialog('好友助力', 644, 780, { close: 'close' },
    img('banner', friends).cx().top(64),
    txt('label2', '', 'name', 550, 'left').font({ size: 22 }).at(48, 258),
    list('list', 564, 440).cells({ cols: 2 }).at(40, 298)),
  { rows: { listItem } })
