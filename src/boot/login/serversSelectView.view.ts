import {
  box, btn, circle, continents, dialog, frames, holder, INK, img, linear, list, picture, radial, stroke, txt, view,
} from '#view'

/** A lamp: 1 open, 2 and 3 busy, 4 closed. */
const LAMPS = ['#d9ff9a #4fc02c', '#fff3a0 #f0a81e', '#fff3a0 #f0a81e', '#f2f2f2 #97a0ad']
const lamp = (i: number) => {
  const [light, mid] = LAMPS[i - 1].split(' ')
  return picture(36, 36, () =>
    circle(18, 18, 14, linear(`${light} ${mid}`), stroke(INK, 3)) + circle(14, 13, 5, radial('#fff/.95 #fff/0')))
}

const areaItem = box('', 187, 80,
  img('btnImg1', 'btn_yellow', 179, 72).at(0, 2),
  btn('btnImg2', 179, 72,
    img('bg', 'btn_wood', 179, 72),
  ).at(0, 2),
  txt('areaLabel', '', 'num', 160).font({ size: 25, ow: 4 }).at(9, 19),
  img('tuijianjiaobiao', 'shoutongtubiao').at(-2, -4).hide())

const serverItem = box('', 430, 135,
  btn('itemBg', 430, 127,
    img('bg', 'card_white', 430, 127)),
  img('stateIcon', lamp(1), 36, 36).as('stateIcon1').at(16, 44),
  txt('serverName', '', 'name', 118, 'left').at(60, 44),
  txt('nickLabel', '', 'body', 142, 'left').font({ size: 20 }).at(180, 34),
  txt('fighLabel', '', 'small', 142, 'left').at(180, 68),
  holder('headPos', 92).right(14).top(16),
  img('tipsIcon1', 'shoutongtubiao').right(0).top(0).hide(),
  img('tipsIcon2', 'shoutongtubiao').right(0).top(0).hide(),
  txt('noRoleLabel', '', 'small', 120).right(16).top(50).hide())

export default view('serversSelectView',
  dialog('选择服务器', 690, 900, {},
    img('', 'hollow', 203, 800).at(26, 68),
    list('areaListView', 187, 780).at(36, 78),
    img('', continents()).as('map').at(234, 70),
    list('serverListView', 430, 796).at(234, 70)),
  { rows: { areaItem, serverItem }, pictures: frames('stateIcon', 1, 4, lamp) })
