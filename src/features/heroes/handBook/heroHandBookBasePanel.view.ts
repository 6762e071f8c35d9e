/*
 * Lays out the background, paper, title and bottom bar around the books, and the tab template that
 * the panel code fills. The two hints share one spot and bondHint starts hidden, because only one
 * is shown at a time. The background is 1600 high and starts at -160, so it reaches 160 past the
 * 1280 layout at both ends.
 */
import { box, btn, img, pictureButton, txt, view } from '#view'

const tabItem = btn('', 160, 88,
  img('bg1', 'plate', 160, 88),
  img('bg2', 'card_white', 160, 88),
  txt('label', '', 'tab', 140).font({ size: 27 }).at(10, 10),
  txt('label2', '', 'tab', 140).font({ size: 20 }).at(10, 46))

/** The panel has no picture sheet of its own. */
export default view('heroHandBookBasePanel',
  box('', 720, 1280,
    img('panelBg', 'resources/ui/outPic/hallWood.jpg', 720, 1600).top(-160),
    box('center', 720, 1280,
      img('paper', 'frame', 704, 1076).at(8, 112),
      img('', 'head', 720, 272).top(-168),
      img('', 'name_plate', 170, 100).at(0, -8),
      txt('titleLabel', '', 'title', 120, 'left').font({ out: '#6b1410' }).at(24, 10),
      txt('scoreHint', '收集与升星可获得图鉴积分', 'hud', 400, 'right').font({ size: 22 }).right(24).top(26),
      txt('bondHint', '羁绊英雄的总星级越高，加成越多', 'hud', 400, 'right').font({ size: 22 }).right(24).top(26).hide(),
      box('bottom', 720, 114,
        img('', 'foot', 720, 114),
        pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
        box('btnList', 492, 88).at(210, 20),
      ).top(1166))),
  { rows: { tabItem } })
