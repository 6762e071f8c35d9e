import {
  box, button, dialog, HUES, img, picture, row, type Shades, section, series, surface, txt, view,
} from '#view'
import { copyRooms } from '../../../../content/paint/fightHalls'

const step = (shades: Shades) => picture(156, 60, () => surface.slab(2, 2, 152, 54, 24, shades))
export default view('commonCopyInfoPanel',
  box('', 720, 1280,
    dialog('古代铸造厂', 640, 850, { bg: 'bg1' },
      img('stage', 'toumingtuceng', 560, 320).at(40, 64),
      img('', 'photo_frame', 572, 332).at(34, 58),
      box('figurePos', 184, 110).at(228, 212),
      img('', 'float_plate', 400, 44).at(120, 338),
      txt('fightLabel', '', 'gold', 340).font({ size: 27 }).at(150, 341),
      img('', 'bar', 400, 18).at(120, 432),
      row('', 36, series(1, 3, i => box(`step${i}`, 156, 60,
        img('bar', step(HUES.green)).as('nanduchangtai'),
        txt('label', '', 'heading', 140).font({ size: 25 }).at(8, 9),
      ))).cx().top(410),
      section('', '可能获得').cx().top(492),
      row('', 12, series(1, 5, i => box(`award${i}`, 100, 100,
        img('bg', 'cells_beibaodibg01', 100, 100),
        img('icon', 'toumingtuceng', 82, 80).at(9, 8),
      ))).cx().top(542),
      txt('timesLabel', '', 'name', 200, 'left').font({ size: 22 }).at(260, 673),
      img('ticketImg', 'toumingtuceng', 42, 42).at(362, 666),
      txt('ticketLabel', '', 'name', 100, 'left').font({ size: 22 }).at(408, 673),
      box('biandui', 130, 72, button('bianduianniu', 'blue', '布阵', 130)).at(44, 728),
      button('sweepBtn', 'yellow', '扫荡', 160).at(188, 728),
      button('fightBtn', 'green', '挑战', 234, 'large').at(362, 716),
    ).top(164),
  ).through(),
  { pictures: { nanduliangtai: step(HUES.yellow), nanduhuitai: step(HUES.grey) },
    loose: Object.fromEntries(copyRooms().map((room, i) => [`room${i + 1}.jpg`, room])) })
