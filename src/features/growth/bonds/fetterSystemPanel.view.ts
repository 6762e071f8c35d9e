import { banner, box, button, img, type LandName, linear, list, medal, picture, rect, txt, view } from '#view'

const emblem = medal('linked-rings', 'gold', 'pink', 64)
const fade = picture(634, 30, () => rect(0, 0, 634, 30, 0, linear('#f9e6c0/0 #f9e6c0')))

/** The row of a bond with these heads. */
function listItem<const Name extends string>(land: LandName, ...heads: Name[]) {
  const size = heads.length < 5 ? 132 : 114
  const left = (i: number) => 317 + (i - heads.length / 2) * (size + 4) + 2
  return box('', 634, 250,
    img('jbyingxiongxiaodi', banner(626, 208, land, heads.length * 3)).as(land).at(4, 28),
    img('', 'photo_frame', 634, 216).top(24),
    img('JIBANBIAOQIANDI', 'ribbon', 460, 66).at(115, 0),
    img('emblem', emblem).at(62, -2),
    txt('name', '', 'num', 300).font({ size: 23 }).at(195, 10),
    heads.map((name, i) => [
      img('', 'TXKD', size, size).at(left(i), 146 - size / 2),
      img(name, 'toumingtuceng', size - 14, size - 14).at(left(i) + 7, 153 - size / 2),
    ]))
}

export default view('fetterSystemPanel',
  box('', 720, 1280,
    list('list', 634, 918).at(43, 234),
    img('liebiaozhegai', fade).at(43, 1123),
    button('tipBtn', 'blue', '属性总览', 190).at(46, 152),
    button('oneKeyBtn', 'green', '一键升级', 240).at(434, 152),
  ).through(),
  {
    rows: {
      listItem2: listItem('spring', 'role1', 'role2'),
      listItem3: listItem('dusk', 'role1', 'role2', 'role3'),
      listItem4: listItem('autumn', 'role1', 'role2', 'role3', 'role4'),
      listItem5: listItem('night', 'role1', 'role2', 'role3', 'role4', 'role5'),
    },
  })
