import {
  activityPage, activityRow, box, btn, button, chest, img, listGround, photo, picture, pictureButton, slogan, txt, view,
} from '#view'

export default view('witchExpressPanel',
  box('', 720, 1280,
    activityPage('violet', 'toumingtuceng', 806,
      slogan('每日新货，准时送达！'),
      box('spinePos', 0, 0).at(574, 322),
      img('role', picture(320, 296, () => photo(7101, 'full', 0, 0, 320, 296))).at(400, 30).hide(),
      img('textImg', 'toumingtuceng', 10, 10).at(16, 60).hide(),
      btn('meiriBtn', 116, 112,
        img('btn', picture(116, 112, () => chest(12, 0, 92))).as('meiri'),
        txt('label', '每日赠礼', 'gold', 116).font({ size: 22 }).top(80),
      ).at(322, 212)),
    box('floor', 720, 114,
      img('floorBg', 'foot', 720, 274),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
      box('refreshLayer', 560, 72,
        txt('refreshLabel', '', 'num', 320, 'right').font({ size: 24 }).at(20, 18),
        button('refreshBtn', 'blue', '', 200).left(360),
      ).at(140, 30),
    ).top(1166)),
  { rows: { listItem: activityRow('pink') }, pictures: { mountGround: listGround('fire') } })
